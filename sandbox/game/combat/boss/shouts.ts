import { CHANNEL_TAG } from '../../../../src/core/constants/codes.ts';
import type { Move } from '../../../tables/dungeons/moves.ts';
import { pick } from '../../items/luck.ts';
import { say } from '../../social/chat/say.ts';
import type { Boss } from './boss.ts';

/** Milliseconds that somebody types. */
const TYPING = 900;

/** One of those who seem to be played tells the others what helps: once for each thing that a boss does. */
export class Shouts {
  private readonly known = new Set<Move>();

  constructor(private readonly boss: Boss) {}

  hear(move: Move, now: number): void {
    const { boss, known } = this;
    const strangers = boss.region.keeper?.members.filter(
      ({ role, masterName, isDead }) => !role.player && !masterName && !isDead,
    );
    if (!strangers?.length || known.has(move)) return;
    known.add(move);
    const { role } = pick(strangers);
    boss.addLasting((at, isOver) => {
      if (isOver || at < now + TYPING) return !isOver;
      say(role, { channel: CHANNEL_TAG.GROUP, msg: move.shout ?? move.skill.name });
      return false;
    });
  }
}
