/*
 * Plugs the guild duel into the shared fight code. The position in the duel is `duel.round`, an
 * index from 0 that `startDuel` resets and `next` advances; sides and logs are looked up with it.
 * `startDuel` hands the first round's sides to the fight manager, and `takeDuelLogs` later adds
 * the log of the current round.
 */
import { ArenaType } from '../../../core/constants/codes';
import { provideServices } from '../../../core/declare-services';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { duel } from '../../../social/guild/duel';
import { guildServices } from '../../../social/guild/services';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { ArenaPkManager } from '../../fights/arena-pk-manager';
import type { Entrant, Fighter } from '../../fights/entrants';
import { fightKinds } from '../../fights/fight-kinds';
import { outcomeLabel } from '../outcomes';

/**
 * Entries without an id are empty places and are dropped, so a side may have fewer than three
 * fighters.
 */
const entrantFrom = (fighters: readonly Fighter[]): Entrant => ({
  rank: 0,
  score: 0,
  isRobot: false,
  fighters: fighters.filter(({ id }) => id),
});
export const roundSides = ({ attackers, defenders }: Body<'GuildDuelRound'>) =>
  [entrantFrom(attackers), entrantFrom(defenders)] as const;

/** Sides and log of a round in the duel that is shown. */
function duelRoundAt(index: number) {
  // A round counts as available once both its teams and its combat log are there.
  const teams = duel.fighters?.guildCrossRankInfo[index];
  const log = duel.logs?.logInfo[index];
  return teams && log?.combatLogList && { sides: roundSides(teams), log: log.combatLogList };
}

fightKinds.add(ArenaType.guild, {
  dialogs: { countDown: DialogName.GuildPkCountDownAnim, ring: DialogName.GuildBattleView },
  asks: { log: MsgId.C2S_1113, result: MsgId.C2S_1110 },
  replay: () => '',
  isQuick: () => false,
  rounds: {
    number: () => duel.round + 1,
    verdict: () => outcomeLabel(duel.logs?.logInfo[duel.round]?.outcome ?? 0).text,
    next() {
      // The index moves on only if the next round exists, so after the last round it stays there
      // and `verdict` still finds its outcome.
      const round = duelRoundAt(duel.round + 1);
      if (round) duel.round++;
      return round;
    },
  },
});

provideServices(guildServices, {
  startDuel({ guildCrossRankInfo: [first] }) {
    duel.round = 0;
    if (first) ArenaPkManager.getInstance().onGuildTZSuccess(...roundSides(first));
  },
  takeDuelLogs() {
    const round = duelRoundAt(duel.round);
    if (round) ArenaPkManager.getInstance().initCombatLit(round.log);
  },
});
