export const SvrStatus = { Weihu: 0, New: 1, Old: 2, NoOpen: 3 } as const;

/** A game server, as the endpoints tell of it. */
export interface ServerInfo {
  index: number;
  id: string;
  name?: string;
  /** One of `SvrStatus`. */
  status?: number;
  ip: string;
  /** Opens the game server to the account. */
  code?: string;
  accountId?: string;
  /** Which configuration or which updates the client gets. */
  clientExt?: string;
  /** "1" while a store examines the game. */
  clientExt3?: string;
  /** The version of the notice; 0: there is none. */
  nver?: number;
  message?: string;
}

export interface ServerAnswer {
  /** One of `LoginCode`, or any other failure. */
  code: number;
  message?: string;
  result?: ServerInfo;
}

export const LoginCode = { success: 0, frozen: 1, refused: 2, busy: 22 } as const;
