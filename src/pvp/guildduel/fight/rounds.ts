import { ArenaType } from '../../../core/constants/codes';
import { answer } from '../../../core/questions';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { duel } from '../../../social/guild/duel';
import { guildServices } from '../../../social/guild/services';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { ArenaPkManager } from '../../fights/arena-pk-manager';
import type { Entrant, Fighter } from '../../fights/entrants';
import { fightKinds } from '../../fights/fight-kinds';
import { wordOf } from '../outcomes';

const sideOf = (fighters: readonly Fighter[]): Entrant => ({
  rank: 0,
  score: 0,
  isRobot: false,
  fighters: fighters.filter(({ id }) => id),
});
export const sidesOf = ({ attackers, defenders }: Body<'GuildDuelRound'>) =>
  [sideOf(attackers), sideOf(defenders)] as const;

/** Those of the fight that is shown: who meets in the one with that index, and how it went. */
function roundAt(index: number) {
  const teams = duel.fighters?.guildCrossRankInfo[index];
  const log = duel.logs?.logInfo[index];
  return teams && log?.combatLogList && { sides: sidesOf(teams), log: log.combatLogList };
}

fightKinds.add(ArenaType.guild, {
  dialogs: { countDown: DialogName.GuildPkCountDownAnim, ring: DialogName.GuildBattleView },
  asks: { log: MsgId.C2S_1113, result: MsgId.C2S_1110 },
  replay: () => '',
  isQuick: () => false,
  rounds: {
    number: () => duel.round + 1,
    verdict: () => wordOf(duel.logs?.logInfo[duel.round]?.outcome ?? 0).text,
    next() {
      const round = roundAt(duel.round + 1);
      if (round) duel.round++;
      return round;
    },
  },
});

answer(guildServices, {
  startDuel({ guildCrossRankInfo: [first] }) {
    duel.round = 0;
    if (first) ArenaPkManager.getInstance().onGuildTZSuccess(...sidesOf(first));
  },
  takeDuelLogs() {
    const round = roundAt(duel.round);
    if (round) ArenaPkManager.getInstance().initCombatLit(round.log);
  },
});
