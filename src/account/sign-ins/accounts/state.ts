import { type AccountInfo, PROVIDERS, type Provider } from "../../../content/account";

export const providers = Object.keys(PROVIDERS) as Provider[];

/** Accounts of others with which the member signs in. */
export interface Accounts {
  connected: readonly Provider[];
  /** The provider for which the member is being asked whether to disconnect it. */
  asked: Provider | null;
  /** The provider that can't be disconnected, since it is the member's only way to sign in. */
  needed: Provider | null;
  trouble: { provider: Provider; text: string; isSignedOut?: boolean } | null;
}

export const noAccounts: Accounts = { connected: [], asked: null, needed: null, trouble: null };

export const connectedIn = ({ authTypes = {} }: AccountInfo): Provider[] =>
  providers.filter((provider) => provider in authTypes);

export const isOnlyWayIn = ({ connected }: Accounts, hasPassword: boolean): boolean =>
  connected.length === 1 && !hasPassword;
