/*
 * Supplies the quiz content on solids, liquids and gases as one constant object, with no functions
 * and no state of its own. Questions are grouped under easy, medium and hard, and each entry's
 * type string decides which other fields it carries. Replies to right and wrong answers sit beside
 * the answers they belong to, while hints and a closing solution belong to the question as a
 * whole. The import is type-only, so it vanishes when compiled and serves just to check the shape
 * of the data.
 */
import type { Questions } from "../draft.ts";

/**
 * Entries in comments pair by position with the [[...]] marks in the stem, so adding, removing or
 * reordering a mark means changing both. In the freezing and boiling question, [[0|zero]] goes
 * with the first entry and [[100]] with the second; the bar separates alternative spellings of one
 * answer. In multiple-choice, right is a single [answer, reply] pair, but in select-all-that-apply
 * it is a list of such pairs. Discussion has opinions instead of right and wrong. Changed numbers
 * must still fit their groups: at −100 °C mercury is solid, being below −39, and oxygen is gas,
 * being above −183.
 */
export const statesOfMatter: Questions = {
  easy: [
    {
      type: "multiple-choice",
      stem: "Which of these keeps its shape when you move it to another bowl?",
      right: ["A pebble", "Yes. Solids have a shape of their own."],
      wrong: [
        ["Milk", "Milk flows and takes on the shape of the bowl."],
        ["Steam", "Steam spreads out and leaves the bowl altogether."],
        ["Honey", "Slowly, but honey flows too: look again after a minute."],
      ],
      hints: ["Which of them would not flow, however long you wait?"],
      solution: "A solid keeps its shape and its volume. Liquids keep only their volume, gases neither.",
    },
    {
      type: "drag-and-drop",
      stem: "What is it at room temperature?",
      groups: [
        {
          name: "Solid",
          items: ["iron", "wood"],
          right: "They keep their shape.",
          wrong: "What keeps its shape by itself is solid.",
        },
        {
          name: "Liquid",
          items: ["oil", "juice"],
          right: "They flow and fill the bottom of their glass.",
          wrong: "What can be poured and still stays in its glass is liquid.",
        },
        {
          name: "Gas",
          items: ["oxygen", "helium"],
          right: "They fill whatever room they get.",
          wrong: "What fills a balloon from wall to wall is a gas.",
        },
      ],
      hints: ["Could you pour it? Could you blow a balloon up with it?"],
      solution: "Iron and wood are solid, oil and juice liquid, oxygen and helium gases.",
    },
    {
      type: "true-false",
      stem: "Ice, water and steam are made of the same particles.",
      isTrue: true,
      right: "Yes. Only their order and their movement differ.",
      wrong: "Let ice melt and boil the water: nothing is added, nothing taken away.",
      hints: ["What becomes of an ice cube in a hot pan?"],
      solution:
        "All three are water. Its particles are packed in ice, slide in water, and fly about in steam.",
    },
    {
      type: "fill-in-the-blanks",
      stem: "Pure water at the sea freezes at [[0|zero]] °C and boils at [[100]] °C",
      comments: [
        { right: "That is how the scale was made.", wrong: "At which number do puddles turn to ice?" },
        {
          right: "Right, up to a tenth of a degree.",
          wrong: "Think of a kettle: the scale has a round number for it.",
        },
      ],
      hints: ["The Celsius scale was built on these two points."],
      solution: "Water freezes at 0 °C and boils at 100 °C. High up on mountains it boils earlier.",
    },
    {
      type: "multiple-choice",
      stem: "What happens when ice melts?",
      right: ["A solid becomes a liquid", "Yes, as soon as it gets warmer than 0 °C."],
      wrong: [
        ["A liquid becomes a solid", "That is freezing, the other way round."],
        ["A liquid becomes a gas", "That is what boiling water does."],
        ["A gas becomes a liquid", "That happens on a cold window."],
      ],
      hints: ["What is ice, and what is left when it is gone?"],
      solution: "Melting turns a solid into a liquid.",
    },
    {
      type: "select-all-that-apply",
      stem: "Which of these are gases in the air around you?",
      right: [
        ["Nitrogen", "Almost four fifths of the air."],
        ["Oxygen", "About a fifth, and what you need to live."],
        ["Carbon dioxide", "Very little, but plants live on it."],
      ],
      wrong: [
        ["Gold", "Gold is solid up to 1064 °C. A pity, perhaps."],
        ["Salt", "Sea air tastes of salt because of tiny drops in it, not of a gas."],
      ],
      hints: ["Two of them you breathe in, and one of them you breathe out."],
      solution: "Air is mostly nitrogen and oxygen, with a little carbon dioxide and other gases.",
    },
    {
      type: "short-answer",
      stem: "What do we call water when it is a gas?",
      accepts: ["steam", "water vapour", "water vapor", "vapour", "vapor"],
      right: "Yes. It can't be seen: the white cloud over a kettle is made of tiny drops already.",
      wrong: "It comes out of a kettle.",
      mistakes: [["ice", "That is its solid form."]],
      hints: ["Old trains were driven by it."],
      solution: "Steam, or water vapour.",
    },
    {
      type: "highlight-the-words",
      stem: "Find the three states of matter: A candle is [[solid]] and its wax becomes [[liquid]] near the flame while the flame itself burns wax that has turned to [[gas]]",
      comments: [
        { found: "It keeps its shape.", missed: "What is the candle before it is lit?" },
        { found: "It runs down.", missed: "What runs down the candle?" },
        { found: "It is the gas that burns.", missed: "What burns in a flame? It has left the wick." },
      ],
      hints: ["There is one for each part: the candle, the drop, the flame."],
      solution: "All three at once: <i>solid</i> wax, <i>liquid</i> wax, and wax as <i>gas</i> in the flame.",
    },
    {
      type: "multiple-choice",
      stem: "Which can be pressed together most easily?",
      right: ["Air in a pump", "Yes. In a gas there is a lot of room between the particles."],
      wrong: [
        ["Water in a syringe", "Try it with a finger on the tip: it hardly moves."],
        ["A steel ball", "Its particles touch already."],
        ["A block of ice", "It would sooner break."],
      ],
      hints: ["Where is the most empty room between the particles?"],
      solution: "Gas particles are far apart, so there is room to press them closer.",
    },
    {
      type: "true-false",
      stem: "Sand is a liquid, because it can be poured.",
      isTrue: false,
      right: "Right. Every grain keeps its shape: sand is many small solids.",
      wrong: "Look at a single grain. Does it flow?",
      hints: ["Pour some on a table. Does it become flat, like water?"],
      solution: "A heap of sand stays a heap. Each grain is a solid.",
    },
  ],
  medium: [
    {
      type: "multiple-choice",
      stem: "How do the particles of a liquid move?",
      right: ["They slide past each other and stay close", "Yes. So a liquid flows, but keeps its volume."],
      wrong: [
        ["They stay in their places and tremble", "That is a solid."],
        ["They fly about freely", "That is a gas."],
        ["They don't move at all", "Particles never rest, not even in ice."],
      ],
      hints: ["A liquid changes its shape, but not its volume. What must its particles do?"],
      solution: "Close together, but free to slide: that is a liquid.",
    },
    {
      type: "drag-and-drop",
      stem: "What happens to it: does it take up heat, or give heat off?",
      groups: [
        {
          name: "Takes up heat",
          items: ["melting", "boiling"],
          right: "It takes energy to pull particles apart.",
          wrong: "When the particles become freer, energy was needed.",
        },
        {
          name: "Gives off heat",
          items: ["freezing", "condensing"],
          right: "When particles come to rest, energy is left over.",
          wrong: "When the particles come closer, energy is set free.",
        },
      ],
      hints: ["Do the particles end up freer than before?"],
      solution: "Melting and boiling need heat. Freezing and condensing set the same heat free again.",
    },
    {
      type: "short-answer",
      stem: "A gas turns into a liquid, as on a cold window. What is this change called?",
      accepts: ["condensation", "condensing"],
      right: "Yes. Clouds come about the same way.",
      wrong: "It is the opposite of evaporation.",
      mistakes: [
        ["evaporation", "That is the way back, from liquid to gas."],
        ["freezing", "That turns a liquid into a solid."],
      ],
      hints: ["It begins with the same letters as <i>concert</i>."],
      solution: "Condensation: water vapour from the air becomes drops where it is cold.",
    },
    {
      type: "multiple-choice",
      stem: "Wet clothes dry on the line, although it is far below 100 °C. Why?",
      right: [
        "Some particles at the surface are fast enough to leave",
        "Exactly. Evaporation happens at every temperature, boiling only at one.",
      ],
      wrong: [
        ["The sun makes the water boil", "Nobody could touch the clothes then."],
        ["The water soaks into the cloth for ever", "Weigh them: dry clothes are lighter."],
        ["Cold water is lighter than air", "Drops fall down, so they aren't."],
      ],
      hints: ["Not all particles in a drop are equally fast."],
      solution: "The fastest particles escape from the surface. Wind carries them off, and others follow.",
    },
    {
      type: "true-false",
      stem: "While ice melts in a glass of water, the water stays at 0 °C, even in a warm room.",
      isTrue: true,
      right: "Yes. All the heat goes into melting. Only when the ice is gone does it get warmer.",
      wrong: "Measure it! What does the heat do as long as there is ice left?",
      hints: ["Heat can do two things: make something warmer, or melt it."],
      solution: "As long as there is ice, the heat is used up for melting it.",
    },
    {
      type: "fill-in-the-blanks",
      stem: "From solid to liquid is called [[melting]] and from liquid to solid [[freezing|solidifying]]",
      comments: [
        { right: "Yes.", wrong: "What does butter do in the sun?" },
        { right: "Yes.", wrong: "What does a lake do in a hard winter?" },
      ],
      hints: ["Think of ice and water."],
      solution: "Melting and freezing. For pure water both happen at 0 °C.",
    },
    {
      type: "select-all-that-apply",
      stem: "What makes a puddle dry faster?",
      right: [
        ["Wind", "It carries the vapour away."],
        ["Sunshine", "Warmer water has more fast particles."],
        ["Spreading it out", "More particles are at the surface."],
      ],
      wrong: [
        ["Fog", "The air is full of water already."],
        ["Shade", "It keeps the water cool."],
      ],
      hints: ["What helps particles to leave the surface for good?"],
      solution: "Warmth, wind and a large surface.",
    },
    {
      type: "multiple-choice",
      stem: "Why does a full bottle of water burst in the freezer?",
      right: [
        "Water takes up more room as ice",
        "Yes, about a tenth more. Most other things shrink when they freeze.",
      ],
      wrong: [
        ["Cold glass becomes liquid", "Glass stays solid. What is inside it changes."],
        ["Ice is heavier than water", "It weighs the same. But it needs more room."],
        ["The air inside expands", "Air shrinks when it cools, and in a full bottle there is hardly any."],
      ],
      hints: ["Ice floats. What does that tell about its size?"],
      solution: "In ice the particles stand in an open pattern that needs about 9 % more room.",
    },
    {
      type: "highlight-the-words",
      stem: "Which two words name changes of state? In the morning dew comes from [[condensation]] and at noon it is gone by [[evaporation]] into the warm air",
      comments: [
        { found: "From gas to liquid.", missed: "How did the drops get on the grass?" },
        { found: "From liquid to gas.", missed: "How did they leave it?" },
      ],
      hints: ["One brings the dew, the other takes it away."],
      solution: "<i>Condensation</i> makes the drops, <i>evaporation</i> takes them back into the air.",
    },
    {
      type: "multiple-choice",
      stem: "You open a bottle of perfume. Soon it smells all over the room. Why?",
      right: ["Its particles fly about and mix with the air", "Right, that is called diffusion."],
      wrong: [
        ["The air is sucked into the bottle", "Then the smell would stay inside."],
        ["Perfume is lighter than any gas", "It spreads down as well as up."],
        ["The bottle sends out waves", "What reaches your nose are particles of perfume."],
      ],
      hints: ["What do the particles of a gas do all the time?"],
      solution: "Particles that evaporate move in all directions, and mix with the air by themselves.",
    },
  ],
  hard: [
    {
      type: "multiple-choice",
      stem: "Why does water boil below 100 °C on a high mountain?",
      right: [
        "There is less air pressing on it",
        "Yes. Bubbles of steam can form earlier. Potatoes take longer up there.",
      ],
      wrong: [
        ["It is colder there", "The cold makes it take longer to boil, but not at another temperature."],
        ["The fire burns hotter", "With less oxygen it rather burns less."],
        [
          "Mountain water is purer",
          "What is dissolved in it changes little. Something else is less up there.",
        ],
      ],
      hints: ["What must a bubble of steam push away to form?"],
      solution:
        "A bubble has to hold out against the pressure of the air. On Mount Everest about 70 °C are enough.",
    },
    {
      type: "short-answer",
      stem: "In dry frost, snow disappears without melting. What is the change from solid straight to gas called?",
      accepts: ["sublimation", "subliming"],
      right: "Yes. Dry ice does it too, as you can see on a stage.",
      wrong: "It skips the liquid. The word begins with <i>sub</i>.",
      mistakes: [["evaporation", "Evaporation starts from a liquid. Here there is none."]],
      hints: ["It begins with <i>sub</i>."],
      solution: "Sublimation. Frozen laundry dries that way.",
    },
    {
      type: "true-false",
      stem: "Steam at 100 °C burns your skin worse than water at 100 °C.",
      isTrue: true,
      right: "Yes. It condenses on the skin and gives off all the heat that boiling took.",
      wrong: "Steam becomes water on your skin. What happens to the heat that was used to boil it?",
      hints: ["How much heat does it take to turn water at 100 °C into steam?"],
      solution:
        "Boiling away a litre takes over five times the heat of warming it from 0 to 100 °C. Condensing gives it all back.",
    },
    {
      type: "multiple-choice",
      stem: "A substance is heated steadily. Its temperature rises, stays the same for a while, and rises again. What happens in the middle?",
      right: [
        "It changes its state",
        "Exactly. The heat pulls the particles apart instead of making them faster.",
      ],
      wrong: [
        ["The heater is off", "It heats all the time."],
        ["It cools down", "Then the temperature would fall."],
        ["The thermometer is broken", "It shows something real. Where does the heat go?"],
      ],
      hints: ["Think of ice water in a warm room."],
      solution: "While it melts or boils, all heat goes into that change, and the temperature stands still.",
    },
    {
      type: "select-all-that-apply",
      stem: "Which statements are true for gases?",
      right: [
        ["They fill any room they are in", "From corner to corner."],
        ["They have a weight", "The air in a classroom weighs more than you do."],
        ["They press on the walls around them", "Particles hit the walls all the time."],
      ],
      wrong: [
        ["Their particles touch each other all the time", "They are far apart and meet only for a moment."],
        ["They can't become liquid", "Cold and pressed enough, every gas does."],
      ],
      hints: ["Air is a gas. Test each sentence with it."],
      solution: "Gases fill their room, weigh something and press on the walls.",
    },
    {
      type: "fill-in-the-blanks",
      stem: "An ice cube of 18 g melts. The water weighs [[18]] g and its temperature just then is [[0|zero]] °C",
      comments: [
        { right: "Nothing is lost.", wrong: "No particle was added or taken away." },
        {
          right: "It only gets warmer once all the ice is gone.",
          wrong: "At which temperature does ice melt?",
        },
      ],
      hints: ["Does melting change how many particles there are?"],
      solution: "The mass stays 18 g. At the moment of melting, ice and water are both at 0 °C.",
    },
    {
      type: "multiple-choice",
      stem: "What is a plasma, the fourth state of matter?",
      right: [
        "A gas so hot that its atoms have lost electrons",
        "Yes. The Sun and every lightning are made of it.",
      ],
      wrong: [
        ["A very thick liquid", "It is thinner than air, mostly."],
        ["A mixture of ice and water", "Those are just two states side by side."],
        ["A gas at its coldest", "The other end of the scale."],
      ],
      hints: ["Where is it hotter than in any oven?"],
      solution:
        "When a gas gets hot enough, electrons leave their atoms. Most of what we see of the universe is plasma.",
    },
    {
      type: "discussion",
      stem: "Is glass a solid or a very slow liquid?",
      opinions: [
        [
          "A solid",
          "That is what most scientists say: it keeps its shape for ages. Old window panes are thicker at the bottom because they were made that way.",
        ],
        [
          "A slow liquid",
          "There is something to it: its particles lie in disorder, as in a liquid. But they don't slide, so it doesn't flow.",
        ],
      ],
      hints: ["What matters more, the order of the particles, or whether they move?"],
      solution:
        "Glass is called an amorphous solid: solid by its shape, disordered inside like a liquid. Nature doesn't always keep to our drawers.",
    },
    {
      type: "drag-and-drop",
      stem: "Iron melts at 1538 °C, mercury at −39 °C, and oxygen boils at −183 °C. What are they at −100 °C?",
      groups: [
        {
          name: "Solid",
          items: ["iron", "mercury"],
          right: "Both are below their melting points.",
          wrong: "Below its melting point, a substance is solid.",
        },
        {
          name: "Gas",
          items: ["oxygen"],
          right: "It is above its boiling point.",
          wrong: "Above its boiling point, a substance is a gas.",
        },
      ],
      hints: ["−100 °C is colder than −39 °C, but warmer than −183 °C."],
      solution:
        "−100 °C is below the melting points of iron and mercury, and above the boiling point of oxygen.",
    },
    {
      type: "multiple-choice",
      stem: "Sweating cools you. How?",
      right: [
        "Evaporating sweat takes heat from the skin",
        "Yes. The fastest particles leave, and the slower ones stay.",
      ],
      wrong: [
        ["Sweat is cold when it comes out", "It is as warm as you are."],
        ["Sweat keeps the sun away", "It works in the shade as well."],
        ["Sweat freezes on the skin", "It would have to be very cold outside, and then you wouldn't sweat."],
      ],
      hints: ["Blow over a wet finger. What do you feel?"],
      solution:
        "Evaporation needs heat, and takes it from your skin. In damp air less evaporates, so damp heat is harder to bear.",
    },
  ],
};
