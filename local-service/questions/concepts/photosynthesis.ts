/*
 * Holds one large set of fixed questions on how plants make their food, ten for each of the three
 * levels. The levels build on one another: easy asks what goes in and what comes out, medium turns
 * to the parts of the cell, the equation and what sets the pace, and hard asks for the order of
 * the steps and for causes. The entries are plain data, and the type field of each decides which
 * other fields it carries. Hints and a solution are given with each question, whatever its type.
 */
import type { Questions } from "../draft.ts";

/**
 * In fill-in-the-blanks stems a bar separates wordings of one answer, as in "[[6|six]]". Both
 * blanks of the equation question hold the same text, so only their order ties the first comment
 * to water and the second to oxygen. The equation balances, with 18 oxygen atoms on either side
 * (12 + 6 and 6 + 12), so changing one number breaks it. In the sugar question 12 - 5 = 7 is
 * accepted, and the mistake "17" comes from adding. The discussion entry has opinions, each with a
 * reply, in place of right and wrong, because neither side is the correct one.
 */
export const photosynthesis: Questions = {
  easy: [
    {
      type: "multiple-choice",
      stem: "Where does a plant get the energy to make its food?",
      right: ["From sunlight", "Yes. Everything that we eat began with it."],
      wrong: [
        ["From the soil", "The soil gives water and minerals, but no energy."],
        ["From rain", "Water is needed, but holds no energy for the plant."],
        ["From insects", "A few plants catch some, for their minerals. Even they need light."],
      ],
      hints: ["What do plants turn to on a window sill?"],
      solution: "Plants catch the energy of light and keep it in sugar.",
    },
    {
      type: "drag-and-drop",
      stem: "What does a leaf take in by day, and what does it give off?",
      groups: [
        {
          name: "Takes in",
          items: ["carbon dioxide", "light"],
          right: "Together with water, that is all it needs.",
          wrong: "A leaf uses what we breathe out, and the sun.",
        },
        {
          name: "Gives off",
          items: ["oxygen"],
          right: "Lucky for us.",
          wrong: "What do we need that plants can spare?",
        },
      ],
      hints: ["We breathe in what plants give off."],
      solution: "Carbon dioxide and light go in, oxygen comes out. The sugar stays in the plant.",
    },
    {
      type: "true-false",
      stem: "Photosynthesis happens mostly in the leaves.",
      isTrue: true,
      right: "Yes. They are flat, to catch much light.",
      wrong: "Which part of a plant is greenest, and turned to the sun?",
      hints: ["Where is the green?"],
      solution: "Leaves hold most of the green chlorophyll. Green stems do a little as well.",
    },
    {
      type: "short-answer",
      stem: "What is the green pigment called that catches the light?",
      accepts: ["chlorophyll", "chlorophyl"],
      right: "Yes. <i>Chloros</i> is Greek for green, <i>phyllon</i> for leaf.",
      wrong: "It begins with <i>chloro</i>.",
      mistakes: [["chloroplast", "Close! That is the part of the cell in which it sits."]],
      hints: ["Its name is made from the Greek words for green and leaf."],
      solution: "Chlorophyll.",
    },
    {
      type: "multiple-choice",
      stem: "What do plants make in photosynthesis?",
      right: ["Sugar and oxygen", "Yes: food for themselves, and air for us."],
      wrong: [
        ["Water and carbon dioxide", "Those are what they begin with."],
        ["Light and heat", "They use light, and don't make it."],
        ["Soil and minerals", "The soil was there before them."],
      ],
      hints: ["One part is sweet, the other you are breathing now."],
      solution: "From water and carbon dioxide come sugar and oxygen.",
    },
    {
      type: "highlight-the-words",
      stem: "Find the two things that a plant needs besides light: The roots take up [[water]] and the leaves let in [[carbon dioxide]] from the air",
      comments: [
        { found: "It rises through the stem.", missed: "What do you give to a plant in a pot?" },
        { found: "It comes in through tiny openings.", missed: "What do the leaves take from the air?" },
      ],
      hints: ["One comes from below, the other from the air."],
      solution: "<i>Water</i> and <i>carbon dioxide</i>.",
    },
    {
      type: "select-all-that-apply",
      stem: "Which of these live by photosynthesis?",
      right: [
        ["Grass", "Green from tip to ground."],
        ["Seaweed", "Algae do it under water. They make much of the oxygen in the air."],
        ["Moss", "Small, but green."],
      ],
      wrong: [
        ["Mushrooms", "They live on what others have made, and need no light."],
        ["Earthworms", "They eat what plants leave behind."],
      ],
      hints: ["Look for the green ones, also under water."],
      solution: "Grass, seaweed and moss. Mushrooms are no plants at all.",
    },
    {
      type: "multiple-choice",
      stem: "A plant stands in a dark cupboard for weeks. What happens?",
      right: [
        "It turns pale and dies",
        "Yes. Without light it makes no food, and lives on what it had stored.",
      ],
      wrong: [
        ["It grows on as before", "For some days it may, from its stores. And then?"],
        ["It turns greener", "Without light there is no use for the green, so it goes."],
        ["It becomes a mushroom", "Then cupboards would be full of them!"],
      ],
      hints: ["What does it lack for making food?"],
      solution: "No light, no sugar. When its stores are used up, it starves.",
    },
    {
      type: "true-false",
      stem: "We need plants, but plants don't need anything that we breathe out.",
      isTrue: false,
      right: "Right: we breathe out carbon dioxide, and they use it.",
      wrong: "What do we breathe out? And what do leaves take in?",
      hints: ["There is a gas in your breath that leaves take in."],
      solution: "Animals and plants exchange gases: oxygen one way, carbon dioxide the other.",
    },
    {
      type: "fill-in-the-blanks",
      stem: "Plants take in [[carbon dioxide|co2]] and give off [[oxygen|o2]]",
      comments: [
        { right: "From the air.", wrong: "It is the gas that we breathe out." },
        { right: "Into the air.", wrong: "It is the gas that we need." },
      ],
      hints: ["With us it is the other way round."],
      solution: "Carbon dioxide in, oxygen out.",
    },
  ],
  medium: [
    {
      type: "multiple-choice",
      stem: "In which part of a plant cell does photosynthesis happen?",
      right: ["In the chloroplasts", "Yes. A single cell can hold a hundred of them."],
      wrong: [
        ["In the nucleus", "It holds the plans, not the kitchen."],
        ["In the mitochondria", "There sugar is used up again, to get at its energy."],
        ["In the cell wall", "It keeps the cell in shape."],
      ],
      hints: ["Its name begins like the green pigment."],
      solution: "The chloroplasts hold the chlorophyll, and make the sugar.",
    },
    {
      type: "drag-and-drop",
      stem: "Which belongs to photosynthesis, and which to breathing?",
      groups: [
        {
          name: "Photosynthesis",
          items: ["makes sugar", "needs light"],
          right: "It stores energy.",
          wrong: "It happens in the green parts, by day.",
        },
        {
          name: "Breathing",
          items: ["uses up sugar", "day and night"],
          right: "It sets energy free, in plants as well.",
          wrong: "All living things do it, all the time.",
        },
      ],
      hints: ["One fills the store, the other empties it."],
      solution: "Photosynthesis stores energy in sugar; breathing sets it free. Plants do both.",
    },
    {
      type: "short-answer",
      stem: "What are the tiny openings in a leaf called, through which gases come and go?",
      accepts: ["stomata", "stoma", "stomates"],
      right: "Yes, from the Greek for mouth.",
      wrong: "The word comes from the Greek for mouth, and begins with <i>sto</i>.",
      hints: ["It begins with <i>sto</i>."],
      solution: "Stomata. They close when it is too dry.",
    },
    {
      type: "multiple-choice",
      stem: "Why are most leaves green?",
      right: [
        "Chlorophyll throws green light back and uses the rest",
        "Yes. What you see is what the leaf can't use.",
      ],
      wrong: [
        ["They use green light best", "Then it wouldn't reach your eyes."],
        ["The sun is green", "Its light holds all colours."],
        ["Sugar is green", "Sugar is white. The pigment gives the colour."],
      ],
      hints: ["What must light do so that you see a colour?"],
      solution: "Red and blue light is taken in, green is thrown back to your eyes.",
    },
    {
      type: "true-false",
      stem: "Plants also use oxygen.",
      isTrue: true,
      right: "Yes. They breathe like us, day and night. By day they make far more than they use.",
      wrong: "How do plants get at the energy in their sugar?",
      hints: ["What do roots live on, in the dark?"],
      solution: "Every living cell needs energy, and gets it from sugar with oxygen.",
    },
    {
      type: "fill-in-the-blanks",
      stem: "$6\\,\\text{CO}_2 + 6\\,\\text{H}_2\\text{O} \\rightarrow \\text{C}_6\\text{H}_{12}\\text{O}_6 + 6\\,\\text{O}_2$<br>For one sugar, a plant uses [[6|six]] molecules of water and gives off [[6|six]] of oxygen",
      comments: [
        { right: "Yes.", wrong: "Look at the number before $\\text{H}_2\\text{O}$." },
        { right: "Yes.", wrong: "Look at the last number before $\\text{O}_2$." },
      ],
      hints: ["Water is $\\text{H}_2\\text{O}$, oxygen $\\text{O}_2$."],
      solution: "Six of carbon dioxide and six of water make one sugar and six of oxygen.",
    },
    {
      type: "select-all-that-apply",
      stem: "A gardener wants plants in a greenhouse to grow faster. What can help?",
      right: [
        ["More light", "More energy for making sugar."],
        ["More carbon dioxide in the air", "Many greenhouses add some."],
        ["Enough warmth", "In the cold, everything runs slower."],
      ],
      wrong: [
        ["Green lamps", "Leaves throw most of the green light back. Red and blue work better."],
        ["Less water", "Then the openings of the leaves close, and no carbon dioxide comes in."],
      ],
      hints: ["What does photosynthesis need?"],
      solution: "Light, carbon dioxide and warmth. What is scarcest sets the pace.",
    },
    {
      type: "multiple-choice",
      stem: "Where does most of the weight of a tree come from?",
      right: ["From air and water", "Yes! Wood is carbon from the air, joined with water."],
      wrong: [
        [
          "From the soil",
          "Long ago somebody grew a willow in a pot for five years. It gained 74 kg, the soil lost 60 g.",
        ],
        ["From sunlight", "Light gives the energy, but weighs nothing."],
        ["From fertilizer", "A few grams of minerals, no more."],
      ],
      hints: ["What goes into photosynthesis that has a weight?"],
      solution:
        "Carbon dioxide and water become sugar, and sugar becomes wood. A tree is mostly made of air.",
    },
    {
      type: "highlight-the-words",
      stem: "Which two words say what a plant does with its sugar? Some of it is [[burned]] for energy and the rest is [[stored]] as starch in roots and seeds",
      comments: [
        { found: "That is breathing.", missed: "How does the plant get energy from it?" },
        { found: "We eat it as potatoes and rice.", missed: "What happens to the rest?" },
      ],
      hints: ["One part is used now, the other later."],
      solution: "Some is <i>burned</i>, some <i>stored</i>, and much is built into the plant itself.",
    },
    {
      type: "multiple-choice",
      stem: "A water plant in sunlight gives off bubbles. What is in them?",
      right: ["Oxygen", "Yes. Count them, and you measure how fast photosynthesis runs."],
      wrong: [
        ["Carbon dioxide", "That is what it takes in."],
        ["Steam", "The water is much too cold."],
        ["Sugar", "Sugar is no gas, and the plant keeps it."],
      ],
      hints: ["Which gas comes out of a leaf by day?"],
      solution: "Oxygen. Hold a lamp closer, and the bubbles rise faster.",
    },
  ],
  hard: [
    {
      type: "multiple-choice",
      stem: "Where does the oxygen that plants give off come from?",
      right: ["From the water", "Right. Light splits the water, and its oxygen goes free."],
      wrong: [
        [
          "From the carbon dioxide",
          "Everybody thought so until marked oxygen atoms showed the way. It stays in the sugar.",
        ],
        ["From the sugar", "The sugar is made at the end."],
        ["From the soil", "Algae have no soil, and give off oxygen too."],
      ],
      hints: ["What does the light split first?"],
      solution:
        "In the first step light splits water into hydrogen and oxygen. The hydrogen is used to build sugar.",
    },
    {
      type: "drag-and-drop",
      stem: "Photosynthesis has two steps. What happens in which?",
      groups: [
        {
          name: "With light",
          items: ["water is split", "oxygen is set free"],
          right: "The energy is caught here.",
          wrong: "Light is needed to split water.",
        },
        {
          name: "Without light",
          items: ["sugar is built"],
          right: "It runs on the energy that was caught before.",
          wrong: "Once the energy is caught, sugar can be built in the dark.",
        },
      ],
      hints: ["For which of them is the light itself needed?"],
      solution:
        "First, light splits water and charges carriers of energy. Then these drive the building of sugar.",
    },
    {
      type: "true-false",
      stem: "In bright light, doubling the light always doubles photosynthesis.",
      isTrue: false,
      right: "Right. At some point something else runs short, mostly carbon dioxide.",
      wrong: "Imagine a baker with more and more ovens, but no more flour.",
      hints: ["What else does a leaf need?"],
      solution: "The scarcest thing sets the pace. With light enough, it is carbon dioxide or warmth.",
    },
    {
      type: "multiple-choice",
      stem: "Why do cactuses open their stomata only at night?",
      right: ["To lose less water", "Yes. They store the carbon dioxide until there is light."],
      wrong: [
        ["To let in moonlight", "It is far too weak, and light needs no openings."],
        ["To breathe out oxygen", "They make it by day."],
        ["To keep insects out", "The openings are much too small for insects."],
      ],
      hints: ["What else leaves through the openings on a hot day?"],
      solution:
        "At noon a lot of water would escape. So they take in carbon dioxide in the cool of the night.",
    },
    {
      type: "short-answer",
      stem: "A plant makes 12 g of sugar by day and uses 5 g in a whole day and night. How many grams are left for growing?",
      accepts: ["7", "7 g"],
      right: "Yes. Only what is left over makes it grow.",
      wrong: "Take away what it uses itself.",
      mistakes: [["17", "What it uses is gone. Subtract it."]],
      hints: ["Made less used."],
      solution: "$12 - 5 = 7$ g.",
    },
    {
      type: "select-all-that-apply",
      stem: "Which of these hold energy that plants once caught from the sun?",
      right: [
        ["Bread", "From wheat."],
        ["Coal", "From forests of 300 million years ago."],
        ["Milk", "From grass, by way of a cow."],
      ],
      wrong: [
        ["Salt", "It gives no energy at all."],
        ["Water", "There is nothing in it to burn."],
      ],
      hints: ["Follow each of them back: was there a plant?"],
      solution: "Bread, coal and milk all go back to plants, and so to sunlight.",
    },
    {
      type: "multiple-choice",
      stem: "Leaves turn yellow in autumn. Why?",
      right: [
        "The green goes, and yellow that was there all along shows",
        "Yes. The tree takes the valuable parts of the chlorophyll back.",
      ],
      wrong: [
        ["They are painted by the frost", "They turn before the first frost as well."],
        ["They take in yellow light", "Then we wouldn't see it."],
        ["They fill with sugar", "The tree takes the sugar out before they fall."],
      ],
      hints: ["Yellow pigments are in the leaf all summer. What hides them?"],
      solution: "Chlorophyll is broken down and stored. The yellow pigments stay behind.",
    },
    {
      type: "fill-in-the-blanks",
      stem: "The energy of [[light|sunlight]] is kept as chemical energy in [[sugar|glucose]]",
      comments: [
        { right: "It comes from the sun.", wrong: "Which energy does a leaf catch?" },
        {
          right: "It can be used later, by the plant or by you.",
          wrong: "What does the plant make from it?",
        },
      ],
      hints: ["Energy never comes from nothing. What goes in, and where is it kept?"],
      solution: "Light energy becomes chemical energy in sugar.",
    },
    {
      type: "discussion",
      stem: "Should a town plant trees, or build solar panels, on an empty field?",
      opinions: [
        [
          "Trees",
          "They take in carbon dioxide, cool the air and give a home to birds. They catch only about one hundredth of the sunlight.",
        ],
        [
          "Solar panels",
          "They catch about a fifth of the sunlight, far more than leaves. They give no shade to play in, and no home to birds.",
        ],
      ],
      hints: ["What does each of them do with the light?"],
      solution:
        "Both use the sun, for different ends. Some towns put the panels on the roofs, and the trees on the field.",
    },
    {
      type: "multiple-choice",
      stem: "Early in its history the Earth had almost no oxygen. What brought it?",
      right: [
        "Tiny living things that lived on light",
        "Yes: cyanobacteria, over two billion years ago. Chloroplasts descend from them.",
      ],
      wrong: [
        ["The first animals", "They needed it to be there before them."],
        ["Volcanoes", "They bring steam and carbon dioxide."],
        ["Comets", "They may have brought water."],
      ],
      hints: ["Who gives off oxygen?"],
      solution: "Cyanobacteria made oxygen for hundreds of millions of years, until the air was full of it.",
    },
  ],
};
