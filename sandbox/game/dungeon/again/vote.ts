import type { Role } from '../../characters/role.ts';
import type { Fellow } from '../party.ts';

let made = Date.now();

/** Everybody of a party says whether he goes in once more. */
export class Vote {
  /** Late answers to another one don't count. */
  readonly id = `${++made}`;
  private readonly answers = new Map<Role, boolean>();

  /** Partners do what their master does. */
  constructor(
    readonly members: readonly Fellow[],
    readonly end: number,
  ) {}

  /** Whoever has said no stays with that. */
  answer(role: Role, isComing: boolean): void {
    if (!this.hasRefused(role)) this.answers.set(role, isComing);
  }

  hasAccepted({ role, master }: Pick<Fellow, 'role' | 'master'>): boolean {
    return this.answers.get(master ?? role) === true;
  }

  hasRefused(role: Role): boolean {
    return this.answers.get(role) === false;
  }

  /** Who hasn't said anything yet. */
  get waiting(): Role[] {
    return this.members.flatMap(({ role, master }) => (master || this.answers.has(role) ? [] : role));
  }

  get comers(): Fellow[] {
    return this.members.filter((member) => this.hasAccepted(member));
  }

  /** Who comes along, or may still say so. */
  get possible(): Fellow[] {
    return this.members.filter(({ role, master }) => !this.hasRefused(master ?? role));
  }
}
