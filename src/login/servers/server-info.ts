/** States of a server: in maintenance, new, old, or not open yet. */
export const SvrStatus = { Weihu: 0, New: 1, Old: 2, NoOpen: 3 } as const;

/** Game server, as the endpoints describe it. */
export interface ServerInfo {
  index: number;
  id: string;
  name?: string;
  /** One of `SvrStatus`. */
  status?: number;
  ip: string;
  /** Token with which the account logs in on the game server. */
  code?: string;
  accountId?: string;
  /** Configuration or updates that the client gets. */
  clientExt?: string;
  /** "1" while an app store reviews the game. */
  clientExt3?: string;
  /** Version of the notice. 0: there is no notice. */
  nver?: number;
  message?: string;
}

export interface ServerAnswer {
  /** One of `LoginCode`. Other values are other failures. */
  code: number;
  message?: string;
  result?: ServerInfo;
}

export const LoginCode = { success: 0, frozen: 1, refused: 2, busy: 22 } as const;
