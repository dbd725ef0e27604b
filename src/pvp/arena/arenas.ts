/*
 * Gathers what callers need to work with either arena, in two entries of the same shape. A dialog
 * takes one entry and goes through it: it reads numbers from `state()`, sends the ids in `asks`
 * and listens to the events in `changes`. The position of an entry must equal its `type`, because
 * `ArenaBuyCountDlg` picks its arena with `arenas[type]`.
 */
import { EventType } from '../../core/events/event-type';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { DialogName } from '../../ui/dialogs/dialog-name';
import type { Button } from '../../ui/kit/button';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import type { Entrant } from '../fights/entrants';
import { ArenaCrossServerManager } from './arena-cross-server-manager';
import { ArenaManager } from './arena-manager';

/** Everything in which the local and the cross-server arena differ. */
export const arenas = [
  {
    type: 0,
    title: 'Arena',
    team: 1,
    shopTab: 4,
    rule: 'jingjichang',
    state: () => ArenaManager.getInstance(),
    // Sends two requests, 631 and 961, so the other arena's ranking is asked for as well. The
    // second entry asks only for its own.
    askRanking: () => ArenaManager.getInstance().onGetArenaRankMsg(),
    signUpDot: RedPointId.arenaBaoming,
    challengeDot: RedPointId.arenaTiaozhan,
    changes: { ranking: EventType.ARENA_UPDATE, status: EventType.ARENA_STATUSUPDATE },
    dialogs: {
      challenge: DialogName.ArenaFightDlg,
      log: DialogName.ArenaRiZhiDlg,
      result: DialogName.ArenaResultDlg,
    },
    asks: {
      signedUp: MsgId.C2S_632,
      signUp: MsgId.C2S_633,
      opponents: MsgId.C2S_634,
      log: MsgId.C2S_636,
      box: MsgId.C2S_639,
      buy: MsgId.C2S_641,
      replay: MsgId.C2S_642,
      skillSet: MsgId.C2S_645,
    },
    // The opponent is identified by the id of his first fighter alone. The `undefined` stands
    // where other callers pass a function for the answer, so the caller hears only of a refusal.
    challenge: (button: Button, { fighters }: Entrant, refused: () => void) =>
      sendRequest(button, MsgId.C2S_635, { str1: fighters[0]?.id }, undefined, refused),
    answers: {
      signedUp: MsgId.S2C_632,
      opponents: MsgId.S2C_634,
      log: MsgId.S2C_636,
      sides: MsgId.S2C_635,
      result: MsgId.S2C_638,
      replay: MsgId.S2C_642,
    },
  },
  {
    type: 1,
    title: 'Grand Arena',
    team: 3,
    shopTab: 5,
    rule: 'jingjichang_kf',
    state: () => ArenaCrossServerManager.getInstance(),
    askRanking: () => ArenaCrossServerManager.getInstance().onGetArenaCrossServerRank(),
    signUpDot: RedPointId.crossArenaBaoMing,
    challengeDot: RedPointId.crossArenaTZ,
    changes: { ranking: EventType.CROSS_ARENA_UPDATE, status: EventType.CROSS_ARENA_STATUSUPDATE },
    dialogs: {
      challenge: DialogName.ArenaThreeFightDlg,
      log: DialogName.ArenaThreeRiZhiDlg,
      result: DialogName.ArenaThreeResultDlg,
    },
    asks: {
      signedUp: MsgId.C2S_962,
      signUp: MsgId.C2S_963,
      opponents: MsgId.C2S_964,
      log: MsgId.C2S_966,
      box: MsgId.C2S_969,
      buy: MsgId.C2S_971,
      replay: MsgId.C2S_972,
      skillSet: MsgId.C2S_973,
    },
    // A team is identified by its account and servers instead of a fighter's id. The parameters
    // match those of the local arena, so the caller needn't tell the two apart.
    challenge: (button: Button, { accountId, serverId, ascriptSerId }: Entrant, refused: () => void) =>
      sendRequest(
        button,
        MsgId.C2S_965,
        { strValue1: accountId, strValue2: serverId, strValue3: ascriptSerId },
        undefined,
        refused,
      ),
    answers: {
      signedUp: MsgId.S2C_962,
      opponents: MsgId.S2C_964,
      log: MsgId.S2C_966,
      sides: MsgId.S2C_965,
      result: MsgId.S2C_968,
      replay: MsgId.S2C_972,
    },
  },
] as const;

/**
 * Union of both entries. Through `as const`, `type` is 0 or 1 here and not just a number.
 */
export type Arena = (typeof arenas)[number];
