import { multiples } from "../../samples/multiples.ts";
import type { Questions } from "../draft.ts";
import { decimals } from "./decimals.ts";
import { equalGroups } from "./equal-groups.ts";
import { equivalentFractions } from "./equivalent-fractions.ts";
import { oneStepEquations, orderOfOperations } from "./first-equations.ts";
import { addingUpTo20, metricUnits, primeFactors, tensAndOnes } from "./first-numbers.ts";
import { linearEquations } from "./linear-equations.ts";
import { meanMedianMode } from "./mean-median-mode.ts";
import {
  areaOfTriangles,
  domainAndRange,
  linearInequalities,
  powerRule,
  quadraticFunctions,
  simpleProbability,
  trigonometry,
  twoStepEquations,
} from "./more-maths.ts";
import { cellOrganelles, foodWebs, isotopes, pluralNouns, rockCycle } from "./more-subjects.ts";
import { multiplesOf } from "./multiples.ts";
import { photosynthesis } from "./photosynthesis.ts";
import { pythagoreanTheorem } from "./pythagorean-theorem.ts";
import { slopeOfALine } from "./slope.ts";
import { slopeInterceptForm } from "./slope-intercept.ts";
import { statesOfMatter } from "./states-of-matter.ts";
import { velocityAndAcceleration } from "./velocity.ts";

/**
 * The questions of each concept, by its encoded id. Most concepts have a file of their own; those with few questions
 * share one.
 */
export const questionsByConcept: Record<string, Questions> = {
  "MAT.EM1.110": addingUpTo20,
  "MAT.EM2.110": tensAndOnes,
  "MAT.EM3.110": equalGroups,
  "MAT.EM4.110": equivalentFractions,
  "MAT.EM5.110": decimals,
  "MAT.ARI.110": orderOfOperations,
  "MAT.ARI.120": primeFactors,
  ...Object.fromEntries([...multiples].map(([id, number]) => [id, multiplesOf(number)])),
  "MAT.MEA.110": metricUnits,
  "MAT.ALG.110": oneStepEquations,
  "MAT.ALG.120": twoStepEquations,
  "MAT.ALG.130": linearEquations,
  "MAT.ALG.140": linearInequalities,
  "MAT.ALG.210": slopeOfALine,
  "MAT.ALG.220": slopeInterceptForm,
  "MAT.ALG.240": quadraticFunctions,
  "MAT.GEO.110": areaOfTriangles,
  "MAT.GEO.120": pythagoreanTheorem,
  "MAT.PRB.110": simpleProbability,
  "MAT.STA.110": meanMedianMode,
  "MAT.TRG.110": trigonometry,
  "MAT.ALY.110": domainAndRange,
  "MAT.CAL.110": powerRule,
  "SCI.ESC.110": rockCycle,
  "SCI.LSC.110": foodWebs,
  "SCI.PSC.110": statesOfMatter,
  "SCI.BIO.110": cellOrganelles,
  "SCI.BIO.120": photosynthesis,
  "SCI.CHE.110": isotopes,
  "SCI.PHY.110": velocityAndAcceleration,
  "ELA.SPL.110": pluralNouns,
};
