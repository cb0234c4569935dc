/** The phone's embedded SQL database, as its plug-in offers it. */
export interface SqlPlugin {
  openDatabase(options: { name: string; location: number }): SqlConnection;
}

export interface SqlConnection {
  /** Runs the transactions one after another, in the order of the calls. */
  transaction(
    work: (transaction: SqlTransaction) => void,
    failed: (error: unknown) => void,
    done: () => void,
  ): void;
}

export interface SqlTransaction {
  executeSql(
    statement: string,
    values: SqlValue[],
    done?: (transaction: SqlTransaction, result: { rows: SqlRows }) => void,
    /** Answers whether the whole transaction fails. */
    failed?: (transaction: SqlTransaction, error: unknown) => boolean,
  ): void;
}

interface SqlRows {
  readonly length: number;
  item(index: number): Record<string, SqlValue>;
}

export type SqlValue = string | number | null;

declare global {
  var sqlitePlugin: SqlPlugin | undefined;
}

/** The plug-in's code for the app's private folder of databases, which no backup takes along. */
const privateFolder = 2;

/** Null where there is no such database: in a browser, or on a phone without the plug-in. */
export function openDatabase(name: string): SqlConnection | null {
  return globalThis.sqlitePlugin?.openDatabase({ name, location: privateFolder }) ?? null;
}
