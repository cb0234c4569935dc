/** A class, or any other group that a teacher leads. */
export interface Group {
  id: number;
  name: string;
  /** Logins. */
  teacher: string;
  students: string[];
}

export const groups: Group[] = [
  { id: 301, name: "Year 9 maths", teacher: "ben", students: ["ada", "dora"] },
  { id: 302, name: "Year 9 science", teacher: "ben", students: ["ada"] },
];
