/** A class, or any other group that a teacher leads. */
export interface Group {
  id: number;
  name: string;
  /** The login of the group's teacher. `students` are logins, too. */
  teacher: string;
  students: string[];
  /** The class of a learning platform that it stands for. Platforms like to write ids in Base64. */
  platform?: { providerGroupID: string; title: string };
  /** The platform takes each piece of work only once. */
  takesOnce?: boolean;
}

export const groups: Group[] = [
  {
    id: 301,
    name: "Year 9 maths",
    teacher: "ben",
    students: ["ada", "dora"],
    platform: { providerGroupID: "Y2xhc3MtOQ==", title: "9M Mathematics" },
  },
  { id: 302, name: "Year 9 science", teacher: "ben", students: ["ada"] },
  {
    id: 303,
    name: "Maths club",
    teacher: "ben",
    students: ["dora"],
    platform: { providerGroupID: "Y2xhc3MtYw==", title: "" },
    takesOnce: true,
  },
  { id: 304, name: "Writing club", teacher: "ben", students: ["ada"] },
];
