/*
 * Keeps texts with a time of expiry as rows of one SQL table and reports through callbacks.
 * Writes, removals and clearings share one private method that runs their statements in a single
 * transaction, while a read has its own, as it must carry a row out. Success is reported only once
 * the transaction has ended. Expired rows are passed over by reads, but stay until they are
 * overwritten, removed or cleared.
 */
import { withoutSecrets } from "../../platform/secrets";
import type { SqlConnection, SqlValue } from "../../platform/storage/database";
import type { CacheEntries, CacheOptions, CleanOptions } from "./cache-entries";

type Statement = [text: string, values: SqlValue[]];

const createTable: Statement = [
  "CREATE TABLE IF NOT EXISTS smart_cache (namespace text, cacheKey text, data text, expires real, region text, PRIMARY KEY (namespace, cacheKey) )",
  [],
];

/** Cache entries as rows, named by namespace and key alone: the region only serves to clear them. */
export class DatabaseEntries implements CacheEntries {
  readonly #connection: SqlConnection;

  constructor(connection: SqlConnection) {
    this.#connection = connection;
    // The empty options mean that a failure here is only logged. Each write creates the table
    // again if need be.
    this.#change([createTable], "Error creating the table: ", {});
  }

  write(cacheKey: string, text: string, options: CleanOptions): void {
    const { namespace, region, ttl } = options;
    // The order matters: the table must exist before the delete, and the old row must go before
    // the insert, or the primary key would refuse a second row of the same namespace and key, even
    // one with another region.
    const statements: Statement[] = [
      createTable,
      ["delete from smart_cache where cacheKey = ? and namespace = ?", [cacheKey, namespace]],
      [
        "insert into smart_cache (namespace, cacheKey, data, expires, region) VALUES (?,?,?,?,?)",
        [namespace, cacheKey, text, Date.now() + ttl, region],
      ],
    ];
    this.#change(statements, "Error storing: ", options);
  }

  read(cacheKey: string, options: CleanOptions): void {
    let found: string | undefined;
    let failed = false;
    const fail = (line: string, error: unknown): void => {
      // A failed statement fails its transaction too.
      if (failed) return;
      failed = true;
      console.log(line, error);
      options.cachefailure?.(error);
    };
    this.#connection.transaction(
      (transaction) =>
        transaction.executeSql(
          "select * from smart_cache where cacheKey = ? and namespace = ? and expires > ?",
          [cacheKey, options.namespace, Date.now()],
          (_, { rows }) => {
            // Only noted here, and handed over when the transaction has succeeded.
            if (rows.length) found = String(rows.item(0).data);
          },
          (_, error) => {
            fail("Error fetching: ", error);
            // True lets the error fail the whole transaction, whose own error callback then calls
            // `fail` a second time.
            return true;
          },
        ),
      (error) => fail("Error in transaction while fetching:", error),
      () => {
        // An empty text counts as found; only a missing or expired row leaves this undefined.
        if (found === undefined) {
          options.cachefailure?.();
          return;
        }
        console.log("Found in localstore cache:", withoutSecrets(cacheKey));
        try {
          options.cachesuccess?.(found);
        } catch (error) {
          fail("Error in transaction while fetching:", error);
        }
      },
    );
  }

  remove(cacheKey: string, options: CleanOptions): void {
    const statement = "delete from smart_cache where cacheKey = ? and namespace = ?";
    this.#change([[statement, [cacheKey, options.namespace]]], "Error deleting: ", options);
  }

  clearRegion(region: string, namespace: string | null | undefined, callbacks: CacheOptions): void {
    // A null, undefined or empty namespace clears the region in every namespace.
    const statement: Statement = namespace
      ? ["delete from smart_cache where region = ? and namespace = ?", [region, namespace]]
      : ["delete from smart_cache where region = ?", [region]];
    this.#change([statement], "Error deleting region: ", callbacks);
  }

  clearNamespace(namespace: string, callbacks: CacheOptions): void {
    const statement = "delete from smart_cache where namespace = ?";
    this.#change([[statement, [namespace]]], "Error deleting namespace: ", callbacks);
  }

  /**
   * Runs the statements in order, all or nothing: when one fails, the transaction undoes those
   * before it and `cachefailure` gets the error.
   */
  #change(statements: Statement[], errorLine: string, callbacks: CacheOptions): void {
    this.#connection.transaction(
      (transaction) => {
        for (const [text, values] of statements) transaction.executeSql(text, values);
      },
      (error) => {
        console.log(errorLine, error);
        callbacks.cachefailure?.(error);
      },
      () => {
        try {
          callbacks.cachesuccess?.();
        } catch (error) {
          // The entry is stored all the same. Reported here, since the phone's plug-in would swallow the caller's
          // error.
          reportError(error);
        }
      },
    );
  }
}
