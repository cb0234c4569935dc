/*
 * Holds five sets of fixed questions, one exported constant per topic, each sorted into easy,
 * medium and hard lists. The constants are plain data without functions or changing state, and the
 * import is of a type alone, so it leaves nothing behind at runtime. The type field of an entry
 * settles how its other fields are read: in multiple-choice, right is one answer paired with its
 * reply and wrong is a list of such pairs, while in true-false and short-answer both are just
 * replies. Where a stem marks words with double square brackets, the comments list follows the
 * marks in order, one comment for each.
 */
import type { Questions } from "../draft.ts";

/**
 * The Questions annotation makes the compiler check the entries, and keeps a type such as
 * "true-false" from widening to a plain string. In the true-false entry, right and wrong speak to
 * the player and not about the statement: isTrue is false, so right is the reply for someone who
 * said that rocks do change. In short-answer entries, mistakes pairs a foreseen wrong answer with
 * a reply of its own. For example, "magma" is told that the name holds below the ground, which
 * helps more than the general "It has four letters." Keep such a word out of accepts, or it would
 * count as both.
 */
export const rockCycle: Questions = {
  easy: [
    {
      type: "drag-and-drop",
      stem: "How did each kind of rock come about?",
      groups: [
        {
          name: "Igneous",
          items: ["cooled from molten rock"],
          right: "Like fire: <i>ignis</i> in Latin.",
          wrong: "The name comes from fire.",
        },
        {
          name: "Sedimentary",
          items: ["pressed from sand and mud"],
          right: "Layer on layer.",
          wrong: "Sediment is what sinks to the bottom.",
        },
        {
          name: "Metamorphic",
          items: ["changed by heat and pressure"],
          right: "<i>Meta</i> means change.",
          wrong: "A metamorphosis is a change.",
        },
      ],
      hints: ["The names tell it: fire, what has sunk down, change."],
      solution: "Igneous rock cooled, sedimentary rock was pressed, metamorphic rock was changed.",
    },
    {
      type: "true-false",
      stem: "Rocks stay the same for ever.",
      isTrue: false,
      right: "Right. They only change very slowly.",
      wrong: "Where does the sand of a beach come from?",
      hints: ["What do wind and rain do to a mountain?"],
      solution: "Rocks weather, sink, melt and rise again. One round takes millions of years.",
    },
  ],
  medium: [
    {
      type: "multiple-choice",
      stem: "In which rock do you find most fossils?",
      right: ["Sedimentary rock", "Yes: the animals were covered by mud."],
      wrong: [
        ["Igneous rock", "Molten rock would have burned them."],
        ["Metamorphic rock", "Heat and pressure mostly destroy them."],
        ["In all alike", "Think of what each rock went through."],
      ],
      hints: ["Where can a shell be buried without being burned?"],
      solution: "Mud covers what has died, and turns to stone with it.",
    },
    {
      type: "short-answer",
      stem: "What is molten rock called once it flows out of a volcano?",
      accepts: ["lava"],
      right: "Yes. Below the ground it is called magma.",
      wrong: "It has four letters.",
      mistakes: [["magma", "That is its name as long as it is below the ground."]],
      hints: ["It has four letters."],
      solution: "Lava.",
    },
  ],
  hard: [
    {
      type: "multiple-choice",
      stem: "Granite has large crystals, basalt tiny ones. Why?",
      right: ["Granite cooled slowly, deep below the ground", "Yes. Crystals need time to grow."],
      wrong: [
        ["Granite is older", "Both come in all ages."],
        ["Basalt was pressed harder", "Both cooled from molten rock. What differed was the time."],
        ["Basalt lay in water", "Some did, but that isn't the reason. It cooled fast."],
      ],
      hints: ["Sugar crystals grow larger when the syrup cools slowly."],
      solution: "Below the ground rock cools over thousands of years, at the surface within days.",
    },
  ],
};

/**
 * The fox question is worked out by hand, so its numbers have to change together. Grass holds
 * 5000, a tenth of that is 500 for the rabbits, and a tenth of that is 50 for the fox. The
 * accepted answer is therefore "50", and the foreseen mistake "500" is what you get by stopping
 * after one step. The same three numbers stand in the right reply and in the solution. Backslashes
 * are doubled in the solution because a string literal turns two into one, and the maths between
 * the dollar signs needs that one. The arrow in the easy question points from the eaten to the
 * eater, which the "is eaten by" answer relies on.
 */
export const foodWebs: Questions = {
  easy: [
    {
      type: "drag-and-drop",
      stem: "Who makes food, and who eats?",
      groups: [
        {
          name: "Producers",
          items: ["grass", "algae"],
          right: "They live on light.",
          wrong: "Producers are green.",
        },
        {
          name: "Consumers",
          items: ["rabbit", "fox"],
          right: "They live on others.",
          wrong: "Consumers have to eat.",
        },
      ],
      hints: ["Who needs only light, water and air?"],
      solution: "Plants and algae produce, animals consume.",
    },
    {
      type: "multiple-choice",
      stem: "In “grass → rabbit → fox”, what does an arrow mean?",
      right: ["“is eaten by”", "Yes: it shows where the energy goes."],
      wrong: [
        ["“eats”", "Does grass eat rabbits?"],
        ["“runs after”", "Grass is no great runner."],
        ["“is larger than”", "It goes by food, not by size."],
      ],
      hints: ["Read it aloud with each answer."],
      solution: "The arrow follows the food from who is eaten to who eats.",
    },
  ],
  medium: [
    {
      type: "true-false",
      stem: "If all foxes disappeared, the rabbits would be better off for ever.",
      isTrue: false,
      right: "Right. Soon there would be too many for the grass.",
      wrong: "What would many more rabbits eat?",
      hints: ["Think a few years ahead."],
      solution: "First there are more rabbits, then less grass, then hungry rabbits.",
    },
    {
      type: "short-answer",
      stem: "What do we call living things, like mushrooms, that break down what has died?",
      accepts: ["decomposers", "decomposer"],
      right: "Yes. Without them, everything would lie about.",
      wrong: "To break down is to de-…",
      hints: ["The opposite of <i>compose</i>."],
      solution: "Decomposers. They give the minerals back to the soil.",
    },
  ],
  hard: [
    {
      type: "short-answer",
      stem: "About a tenth of the energy passes from each step to the next. Grass holds 5000 units. How many reach the fox that eats rabbits?",
      accepts: ["50"],
      right: "Right: 5000, 500, 50. That is why foxes are rare.",
      wrong: "How much reaches the rabbits? And how much of that the fox?",
      mistakes: [["500", "So much reaches the rabbits."]],
      hints: ["There are two steps."],
      solution: "$5000 \\cdot \\frac{1}{10} \\cdot \\frac{1}{10} = 50$.",
    },
  ],
};

/**
 * The highlight-the-words stem holds its own answers: the words in double square brackets are the
 * ones to find, and the rest of the sentence is the text to search. Its comments belong to the
 * marks by position, so the first is about the ribosomes and the second about the membrane.
 * Swapping the two halves of the sentence means swapping the comments too. Each has a found reply
 * for a word that was spotted and a missed reply that nudges towards one that wasn't. The short
 * answer accepts singular and plural, since the question asks for one organelle but many people
 * know only "mitochondria".
 */
export const cellOrganelles: Questions = {
  easy: [
    {
      type: "multiple-choice",
      stem: "Which part of the cell holds its plans, the DNA?",
      right: ["The nucleus", "Yes."],
      wrong: [
        ["The membrane", "It is the border of the cell."],
        ["The vacuole", "It is a store for water."],
        ["The ribosome", "It reads copies of the plans, and builds by them."],
      ],
      hints: ["Its name means kernel."],
      solution: "The nucleus.",
    },
    {
      type: "drag-and-drop",
      stem: "Who has it?",
      groups: [
        {
          name: "Only plant cells",
          items: ["cell wall", "chloroplasts"],
          right: "For standing upright and for catching light.",
          wrong: "What do plants need that animals don't?",
        },
        {
          name: "Both",
          items: ["nucleus", "mitochondria"],
          right: "Every one of them needs plans and energy.",
          wrong: "What does every cell need?",
        },
      ],
      hints: ["Animals don't live on light."],
      solution: "Only plants have walls and chloroplasts.",
    },
  ],
  medium: [
    {
      type: "short-answer",
      stem: "Which organelle is called the power house of the cell?",
      accepts: ["mitochondrion", "mitochondria"],
      right: "Yes. A muscle cell has thousands of them.",
      wrong: "It begins with <i>mito</i>.",
      hints: ["It begins with <i>mito</i>."],
      solution: "The mitochondrion sets free the energy of sugar.",
    },
    {
      type: "highlight-the-words",
      stem: "Find the two that are parts of a cell: The [[ribosomes]] build proteins and the [[membrane]] decides what may come in",
      comments: [
        { found: "They build.", missed: "Who builds the proteins?" },
        { found: "It keeps the gate.", missed: "Who decides what may come in?" },
      ],
      hints: ["One builds, the other keeps the gate."],
      solution: "The <i>ribosomes</i> and the <i>membrane</i>.",
    },
  ],
  hard: [
    {
      type: "true-false",
      stem: "Mitochondria have a DNA of their own.",
      isTrue: true,
      right: "Yes. Long ago they were bacteria that lived on their own.",
      wrong: "It is surprising, but true: they were free once.",
      hints: ["Where might they come from?"],
      solution:
        "They descend from bacteria that once moved into larger cells. Yours come from your mother alone.",
    },
  ],
};

/**
 * The number behind an element's name counts protons and neutrons together, and the sums here rest
 * on that: 14 - 6 = 8 for carbon, 35 - 17 = 18 and 37 - 17 = 20 for chlorine. Whoever changes a
 * stem has to redo the accepted answer or the blanks, the replies and the solution. In the wood
 * question a quarter is left after two halvings, so the age is 2 times 5700 = 11400 years, and the
 * mistake "5700" is the age after a single halving. Its accepts list spells the same number bare,
 * with its unit and with a comma.
 */
export const isotopes: Questions = {
  easy: [
    {
      type: "multiple-choice",
      stem: "In what do isotopes of the same element differ?",
      right: ["In the number of neutrons", "Yes. That makes them lighter or heavier."],
      wrong: [
        ["In the number of protons", "Then they were different elements."],
        ["In the number of electrons", "Then they would be charged."],
        ["In their colour", "A single atom has none."],
      ],
      hints: ["Which part of the nucleus has no charge?"],
      solution: "Same protons, other neutrons.",
    },
    {
      type: "true-false",
      stem: "Every carbon atom has 6 protons.",
      isTrue: true,
      right: "Yes, that makes it carbon.",
      wrong: "What decides which element an atom is?",
      hints: ["Look at its number in the periodic table."],
      solution: "The number of protons names the element: 6 is carbon.",
    },
  ],
  medium: [
    {
      type: "short-answer",
      stem: "Carbon-14 has 6 protons. How many neutrons has it?",
      accepts: ["8"],
      right: "Right: 14 particles in all.",
      wrong: "14 is the number of protons and neutrons together.",
      mistakes: [["14", "That counts the protons as well."]],
      hints: ["$14 - 6$"],
      solution: "$14 - 6 = 8$.",
    },
    {
      type: "fill-in-the-blanks",
      stem: "Chlorine has 17 protons. Chlorine-35 has [[18]] neutrons and chlorine-37 has [[20]]",
      comments: [
        { right: "Yes.", wrong: "Take the protons away from 35." },
        { right: "Yes.", wrong: "Take the protons away from 37." },
      ],
      hints: ["The number behind the name counts protons and neutrons."],
      solution: "$35 - 17 = 18$ and $37 - 17 = 20$.",
    },
  ],
  hard: [
    {
      type: "short-answer",
      stem: "Half of the carbon-14 in wood decays in about 5700 years. A quarter is left. How old is the wood?",
      accepts: ["11400", "11400 years", "11,400"],
      right: "Excellent. So old things are dated.",
      wrong: "How often was it halved until a quarter was left?",
      mistakes: [["5700", "Then half would be left."]],
      hints: ["A quarter is half of a half."],
      solution: "$2 \\cdot 5700 = 11400$ years.",
    },
  ],
};

/**
 * The examples are picked so that each shows one rule without breaking another. "City" has a
 * consonant before its y and becomes "cities", while "day" has a vowel there and simply takes an
 * s, so "day" fits the group "With s" where "city" would not. "Bus" and "dish" end in a hissing
 * sound and take es. The highlighted plurals must not end in s, because the hint says so. In the
 * select-all-that-apply entry, right is a list of pairs just like wrong, unlike the single pair of
 * multiple-choice. The box question lists the unchanged singular as a mistake, to remind the
 * player that there are two.
 */
export const pluralNouns: Questions = {
  easy: [
    {
      type: "short-answer",
      stem: "One box, two …",
      accepts: ["boxes"],
      strict: true,
      mistakes: [["box", "There are two of them now."]],
      right: "Yes: after x comes <i>es</i>.",
      wrong: "Say it aloud. Do you hear another syllable?",
      hints: ["It gets two more letters."],
      solution: "Boxes.",
    },
    {
      type: "multiple-choice",
      stem: "Which is the plural of <i>city</i>?",
      right: ["cities", "Yes: y becomes ie."],
      wrong: [
        ["citys", "After a consonant, y changes."],
        ["cityes", "The y doesn't stay."],
        ["cites", "That means “names as a source”."],
      ],
      hints: ["Think of <i>baby</i> and <i>babies</i>."],
      solution: "Cities.",
    },
  ],
  medium: [
    {
      type: "drag-and-drop",
      stem: "How do they form their plural?",
      groups: [
        { name: "With s", items: ["day", "book"], right: "Days, books.", wrong: "Just one letter more." },
        {
          name: "With es",
          items: ["bus", "dish"],
          right: "Buses, dishes.",
          wrong: "After a hissing sound comes es.",
        },
      ],
      hints: ["Say the plurals aloud."],
      solution: "Days and books; buses and dishes.",
    },
    {
      type: "highlight-the-words",
      stem: "Find the two plurals: The [[children]] fed three [[geese]] by the lake",
      comments: [
        { found: "One child.", missed: "Who fed them?" },
        { found: "One goose.", missed: "Who was fed?" },
      ],
      hints: ["Neither of them ends in s."],
      solution: "<i>Children</i> and <i>geese</i>.",
    },
  ],
  hard: [
    {
      type: "select-all-that-apply",
      stem: "Which words are the same in singular and plural?",
      right: [
        ["sheep", "One sheep, two sheep."],
        ["deer", "One deer, two deer."],
      ],
      wrong: [
        ["mouse", "Two mice."],
        ["leaf", "Two leaves."],
      ],
      hints: ["Count them: one …, two …"],
      solution: "Sheep and deer.",
    },
  ],
};
