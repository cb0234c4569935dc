import type { Standard } from "../../src/content/standards.ts";

/** Standards by their set, and by the concept that serves them. */
export const standards: Record<string, Record<string, Standard[]>> = {
  CCSS: {
    "MAT.EM3.110": [
      {
        label: "3.OA.A.1",
        grades: ["3"],
        description: "Read a product as the number of things in so many equal groups.",
      },
    ],
    "MAT.ALG.130": [
      {
        label: "8.EE.C.7",
        grades: ["8"],
        description: "Solve linear equations in one variable.",
      },
      {
        label: "HSA-REI.B.3",
        grades: ["9", "10", "11", "12"],
        description: "Solve linear equations and inequalities, <i>also with letters as coefficients</i>.",
      },
    ],
    "MAT.ALG.210": [
      {
        label: "8.EE.B.5",
        grades: ["8"],
        description: "Draw proportional relationships, and read the unit rate as the slope of the line.",
      },
    ],
    "MAT.GEO.120": [
      {
        label: "8.G.B.7",
        grades: ["8"],
        description: "Find unknown sides of right triangles, on paper and in the world around.",
      },
    ],
  },
  NGSS: {
    "SCI.PSC.110": [
      {
        label: "MS-PS1-4",
        grades: ["6", "7", "8"],
        description: "Model how particles move, and how a substance changes its state, with the heat in it.",
      },
    ],
    "SCI.ESC.120": [
      {
        label: "MS-ESS2-2",
        grades: undefined,
        description: "Explain by examples how rock and water have shaped the surface of the Earth.",
      },
    ],
    "SCI.BIO.120": [
      {
        label: "HS-LS1-5",
        grades: ["9", "10", "11", "12"],
        description: "Show with a model how photosynthesis turns the energy of light into chemical energy.",
      },
    ],
  },
};
