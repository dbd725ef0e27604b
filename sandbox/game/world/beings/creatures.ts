import { DIR, ThingType } from '../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import type { AnswerGiven } from '../../../../src/net/message-proto.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import type { Attribute } from '../../characters/attributes.ts';
import type { Role } from '../../characters/role.ts';
import { Being } from './being.ts';

export type Looks = NonNullable<AnswerGiven<17>['list']>[number];

/** Where the message keeps an attribute. */
const FIELDS: Readonly<Record<string, keyof Looks>> = {
  [NET_ATT.net_speed]: 'speed',
  [NET_ATT.net_currHp]: 'currHp',
  [NET_ATT.net_maxHp]: 'maxHp',
  [NET_ATT.net_lv]: 'lv',
  [NET_ATT.net_dead]: 'death',
  [NET_ATT.net_group]: 'group',
  [NET_ATT.net_name]: 'name',
};

/** Milliseconds after a death until the body goes, and until the dead come back. */
const DECAY = 5000;
const REST = 10_000;

/** An NPC or a pet; monsters can do more. */
export class Creature extends Being {
  readonly kind = 'creature';
  readonly id: string;
  override readonly isLandmark: boolean;
  private news: Attribute[] = [];
  private diedAt = 0;

  constructor(
    protected looks: Looks & { id: string; type: number },
    cell: Point,
  ) {
    super(cell);
    this.id = looks.id;
    this.isLandmark = looks.type === ThingType.THING_NPC;
    this.dir = looks.dir ?? DIR.DIR_RIGHT;
  }

  override get speed(): number {
    return (this.looks.speed ?? 0) / 100;
  }

  override get maxHp(): number {
    return this.looks.maxHp ?? 0;
  }

  override get isDead(): boolean {
    return this.looks.death === 1;
  }

  override isHidden(now: number, _watcher: { role: Role }): boolean {
    return this.isDead && now > this.diedAt + DECAY;
  }

  override describe(now: number): Looks {
    return { ...this.looks, ...this.cellAt(now), dir: this.dir };
  }

  override change(attributes: readonly Attribute[]): void {
    const looks: Looks = {};
    for (const { key, value } of attributes) {
      const field = FIELDS[key];
      if (field) Object.assign(looks, { [field]: field === 'name' ? value : Number(value) });
    }
    this.become(looks);
    this.news.push(...attributes);
  }

  /** Nobody is told. */
  protected become(looks: Looks): void {
    const wasDead = this.isDead;
    this.looks = { ...this.looks, ...looks } as typeof this.looks;
    if (this.isDead && !wasDead) this.diedAt = this.region.now;
  }

  override takeNews(): Attribute[] {
    return this.news.splice(0);
  }

  override live(now: number): void {
    super.live(now);
    if (this.isDead && now > this.diedAt + REST) this.comeBack();
  }

  protected comeBack(): void {
    this.setDead(false);
  }
}
