import type { Provider } from "../../src/content/account.ts";

export interface Member {
  id: number;
  login: string;
  /** "" for one who signs in with a provider's account alone. */
  password: string;
  email: string;
  firstName: string;
  lastName: string;
  role: "student" | "teacher" | "parent" | "admin";
  /** MM/DD/YYYY */
  birthday?: string;
  /** Only parents have it: the logins of their children. */
  children?: string[];
  /** The username that the service made up. A member whose `login` it is has chosen none. */
  defaultLogin?: string;
  /** The member is a coach in the summer challenge, besides their role. */
  isMentor?: boolean;
  isUnderage?: boolean;
  /** The providers whose accounts the member can sign in with. */
  providers?: Provider[];
  timezone?: string;
}

/** The members of a fresh service. Their passwords are public and protect nothing. */
export const sampleMembers: Member[] = [
  {
    id: 1001,
    login: "ada",
    password: "fractions",
    email: "ada@example.org",
    firstName: "Ada",
    lastName: "Winter",
    role: "student",
    timezone: "America/North_Dakota/New_Salem",
  },
  {
    id: 1002,
    login: "ben",
    password: "blackboard",
    email: "ben@example.org",
    firstName: "Ben",
    lastName: "Hollis",
    role: "teacher",
  },
  {
    id: 1003,
    login: "cleo",
    password: "switchboard",
    email: "cleo@example.org",
    firstName: "Cleo",
    lastName: "Marsh",
    role: "admin",
  },
  {
    id: 1004,
    login: "dora",
    password: "honeycomb",
    email: "dora@example.org",
    firstName: "Dora",
    lastName: "Lindqvist",
    role: "student",
    isUnderage: true,
  },
  {
    id: 1005,
    login: "emil",
    password: "lunchbox",
    email: "emil@example.org",
    firstName: "Emil",
    lastName: "Lindqvist",
    role: "parent",
    children: ["dora"],
  },
  {
    id: 1006,
    login: "member1006",
    defaultLogin: "member1006",
    password: "",
    email: "fern@example.org",
    firstName: "Fern",
    lastName: "Okoro",
    role: "student",
    providers: ["twitter"],
  },
  // These take part in the summer challenge: see summer.ts.
  {
    id: 1007,
    login: "gwen",
    password: "strawberry",
    email: "gwen@example.org",
    firstName: "Gwen",
    lastName: "Abara",
    role: "student",
  },
  {
    id: 1008,
    login: "hugo",
    password: "lemonade",
    email: "hugo@example.org",
    firstName: "Hugo",
    lastName: "Petit",
    role: "student",
  },
  {
    id: 1009,
    login: "iris",
    password: "sandcastle",
    email: "iris@example.org",
    firstName: "Iris",
    lastName: "Novak",
    role: "student",
  },
  {
    id: 1010,
    login: "jona",
    password: "seashell",
    email: "jona@example.org",
    firstName: "Jona",
    lastName: "Adeyemi",
    role: "student",
  },
  {
    id: 1011,
    login: "june",
    password: "lighthouse",
    email: "june@example.org",
    firstName: "June",
    lastName: "Castillo",
    role: "teacher",
    isMentor: true,
  },
  {
    id: 1012,
    login: "kai",
    password: "pineapple",
    email: "kai@example.org",
    firstName: "Kai",
    lastName: "Sorensen",
    role: "student",
  },
  {
    id: 1013,
    login: "lena",
    password: "sunflower",
    email: "lena@example.org",
    firstName: "Lena",
    lastName: "Brandt",
    role: "student",
  },
  {
    id: 1014,
    login: "max",
    password: "campfire",
    email: "max@example.org",
    firstName: "Max",
    lastName: "Oduya",
    role: "parent",
    isMentor: true,
  },
  {
    id: 1015,
    login: "nils",
    password: "popsicle",
    email: "nils@example.org",
    firstName: "Nils",
    lastName: "Haugen",
    role: "student",
  },
  {
    id: 1016,
    login: "olga",
    password: "hammock",
    email: "olga@example.org",
    firstName: "Olga",
    lastName: "Petrova",
    role: "student",
  },
];
