import type { Role } from '../../characters/role.ts';
import type { Fellow } from '../party.ts';

let lastVoteNumber = Date.now();

/** Vote of a team on whether to go into the dungeon again. */
export class Vote {
  /** Late answers to an earlier vote have another id and are ignored. */
  readonly id = `${++lastVoteNumber}`;
  private readonly answers = new Map<Role, boolean>();

  /** Partners have no vote: the answer of the partner's master counts. */
  constructor(
    readonly members: readonly Fellow[],
    readonly end: number,
  ) {}

  /** Records an answer. A refusal can't be taken back. */
  answer(role: Role, isComing: boolean): void {
    if (!this.hasRefused(role)) this.answers.set(role, isComing);
  }

  hasAccepted({ role, master }: Pick<Fellow, 'role' | 'master'>): boolean {
    return this.answers.get(master ?? role) === true;
  }

  hasRefused(role: Role): boolean {
    return this.answers.get(role) === false;
  }

  /** Members who haven't answered yet. */
  get unanswered(): Role[] {
    return this.members.flatMap(({ role, master }) => (master || this.answers.has(role) ? [] : role));
  }

  get comers(): Fellow[] {
    return this.members.filter((member) => this.hasAccepted(member));
  }

  /** Members who have accepted or can still do so. */
  get possible(): Fellow[] {
    return this.members.filter(({ role, master }) => !this.hasRefused(master ?? role));
  }
}
