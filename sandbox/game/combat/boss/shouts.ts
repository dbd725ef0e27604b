import { CHANNEL_TAG } from '../../../../src/core/constants/codes.ts';
import type { BossMove } from '../../../tables/dungeons/moves.ts';
import { pickRandom } from '../../items/random.ts';
import { say } from '../../social/chat/say.ts';
import type { Boss } from './boss.ts';

/** Milliseconds between a boss's move and the chat message about the move, as a player would have to type. */
const TYPING_MS = 900;

/** Lets a simulated player tell the team in the chat what helps against a boss's move, once for each move. */
export class Shouts {
  private readonly known = new Set<BossMove>();

  constructor(private readonly boss: Boss) {}

  announceMove(move: BossMove, now: number): void {
    const { boss, known } = this;
    const strangers = boss.region.keeper?.members.filter(
      ({ role, masterName, isDead }) => !role.player && !masterName && !isDead,
    );
    if (!strangers?.length || known.has(move)) return;
    known.add(move);
    const { role } = pickRandom(strangers);
    boss.addEffect((at, isOver) => {
      if (isOver || at < now + TYPING_MS) return !isOver;
      say(role, { channel: CHANNEL_TAG.GROUP, msg: move.shout ?? move.skill.name });
      return false;
    });
  }
}
