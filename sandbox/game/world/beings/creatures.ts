/*
 * Keeps the state of a server-controlled being in the same record that players are sent. Attribute
 * changes are translated into fields of that record and also queued until the world collects them.
 * Death starts a clock: the body is hidden first, and a later update brings the creature back with
 * full health.
 */
import { DIR, ThingType } from '../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import type { PartialAnswerBody } from '../../../../src/net/message-proto.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import type { Attribute } from '../../characters/attributes.ts';
import type { Role } from '../../characters/role.ts';
import { Being } from './being.ts';

export type CreatureInfo = NonNullable<PartialAnswerBody<17>['list']>[number];

/** Field of `CreatureInfo` for each attribute, by the attribute's number. */
const FIELD_BY_ATTRIBUTE: Readonly<Record<string, keyof CreatureInfo>> = {
  [NET_ATT.net_speed]: 'speed',
  [NET_ATT.net_currHp]: 'currHp',
  [NET_ATT.net_maxHp]: 'maxHp',
  [NET_ATT.net_lv]: 'lv',
  [NET_ATT.net_dead]: 'death',
  [NET_ATT.net_group]: 'group',
  [NET_ATT.net_name]: 'name',
};

/** Milliseconds after a death until the body disappears, and until the creature respawns. */
const BODY_MS = 5000;
/**
 * Counted from the death, like `BODY_MS`, so a dead creature stays hidden for about five seconds
 * before it returns.
 */
const RESPAWN_MS = 10_000;

/** NPC or pet, and base class of monsters. */
export class Creature extends Being {
  readonly kind = 'creature';
  readonly id: string;
  override readonly isLandmark: boolean;
  /**
   * Changes not yet collected, in the order in which they were made.
   */
  private changes: Attribute[] = [];
  private diedAt = 0;

  constructor(
    protected info: CreatureInfo & { id: string; type: number },
    cell: Point,
  ) {
    super(cell);
    this.id = info.id;
    this.isLandmark = info.type === ThingType.THING_NPC;
    this.dir = info.dir ?? DIR.DIR_RIGHT;
  }

  override get speed(): number {
    return (this.info.speed ?? 0) / 100;
  }

  override get maxHp(): number {
    return this.info.maxHp ?? 0;
  }

  override get isDead(): boolean {
    return this.info.death === 1;
  }

  override isHidden(now: number, _watcher: { role: Role }): boolean {
    return this.isDead && now > this.diedAt + BODY_MS;
  }

  override describe(now: number): CreatureInfo {
    return { ...this.info, ...this.cellAt(now), dir: this.dir };
  }

  override change(attributes: readonly Attribute[]): void {
    // Collects only attributes that have a field: `net_currHp` with the value "35" becomes
    // `currHp: 35`, while a name stays text. Attributes without a field are still queued below.
    const looks: CreatureInfo = {};
    for (const { key, value } of attributes) {
      const field = FIELD_BY_ATTRIBUTE[key];
      if (field) Object.assign(looks, { [field]: field === 'name' ? value : Number(value) });
    }
    this.setFields(looks);
    this.changes.push(...attributes);
  }

  /** Changes fields without telling the players. */
  protected setFields(looks: CreatureInfo): void {
    const wasDead = this.isDead;
    this.info = { ...this.info, ...looks } as typeof this.info;
    // Only the step from alive to dead sets the time, so a repeated death message doesn't delay
    // the respawn. The creature must be in a region by then, as the time comes from there.
    if (this.isDead && !wasDead) this.diedAt = this.region.now;
  }

  override takeChanges(): Attribute[] {
    // Empties the queue while returning it, so each change is handed out once.
    return this.changes.splice(0);
  }

  override update(now: number): void {
    super.update(now);
    if (this.isDead && now > this.diedAt + RESPAWN_MS) this.respawn();
  }

  protected respawn(): void {
    // Goes through `change`, so the revival and the restored health are queued for the players.
    this.setDead(false);
  }
}
