/*
 * Lets storage code run its SQL against an in-memory database through the callback interface of
 * the plug-in. Each plug-in has one database, which all its connections share. Statements run
 * synchronously inside `work`, between BEGIN and COMMIT.
 */
import initSqlJs, { type Database } from "sql.js";
import wasmAddress from "sql.js/dist/sql-wasm-browser.wasm?url";
import type { SqlConnection, SqlPlugin, SqlTransaction } from "../../src/platform/storage/database";

const sqlite = await initSqlJs({ locateFile: () => wasmAddress });

/** A real SQLite in memory that speaks the way of the phone's plug-in. */
export function sqlitePlugin(): SqlPlugin {
  const database = new sqlite.Database();
  return { openDatabase: () => connect(database) };
}

function connect(database: Database): SqlConnection {
  return {
    transaction(work, failed, done) {
      // Returns to the caller before any work runs, as an asynchronous plug-in would.
      queueMicrotask(() => {
        database.run("BEGIN");
        try {
          work(transactionOf(database));
          database.run("COMMIT");
        } catch (error) {
          database.run("ROLLBACK");
          return failed(error);
        }
        // Outside the `try`, so that an error thrown by `done` can't roll back what is already
        // committed.
        done();
      });
    },
  };
}

function transactionOf(database: Database): SqlTransaction {
  const transaction: SqlTransaction = {
    executeSql(statement, values, done, failed) {
      const rows: ReturnType<Parameters<NonNullable<typeof done>>[1]["rows"]["item"]>[] = [];
      try {
        const prepared = database.prepare(statement, values);
        while (prepared.step()) rows.push(prepared.getAsObject() as (typeof rows)[number]);
        prepared.free();
      } catch (error) {
        // Only an explicit `false` forgives the error; otherwise it is rethrown and rolls back the
        // whole transaction.
        if (failed?.(transaction, error) === false) return;
        throw error;
      }
      done?.(transaction, { rows: { length: rows.length, item: (index) => rows[index]! } });
    },
  };
  return transaction;
}
