/*
 * Puts a role on a map as a being that can walk, fight and recover. Attributes aren't stored here:
 * the getters read them from the role on each access, so a change to the role takes effect at
 * once. What viewers learn depends on a snapshot of visible attributes, taken at construction and
 * replaced whenever changes are collected. Health set directly is written into that snapshot too,
 * while other changes are found by comparison with it.
 */
import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { MsgId, type PartialAnswerBody } from '../../../../src/net/message-proto.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { type Attribute, type AttributeValues, attributes } from '../../characters/attributes.ts';
import type { Role } from '../../characters/role.ts';
import { damageFactorOf } from '../../combat/buffs.ts';
import { Fight, type Fighter } from '../../combat/fighter.ts';
import { Recovery } from '../../combat/recovery.ts';
import { characterData } from '../../login/character-data.ts';
import { guildOf } from '../../social/guilds/guilds.ts';
import { Being } from './being.ts';
import type { Monster } from './monsters.ts';

/** Attributes of a character whose changes other players are told. */
const VISIBLE_ATTRIBUTES: readonly number[] = [
  NET_ATT.net_speed,
  NET_ATT.net_currHp,
  NET_ATT.net_maxHp,
  NET_ATT.net_dead,
  NET_ATT.net_lv,
  NET_ATT.net_group,
  NET_ATT.net_name,
  NET_ATT.net_mountId,
  NET_ATT.net_guild_id,
  NET_ATT.net_guild_name,
];

/** Records the earnings of an AFK character, which the player gets later. */
export interface AfkRecorder {
  /** Records a kill. Some monsters don't count. */
  recordKill(monster: Monster, self: Character): void;
  /**
   * Gets the same values that `keep` applies to the role.
   */
  recordEarnings(values: AttributeValues): void;
  recordFind(tempId: string, count: number): void;
}

/** Character on a map, moved by a player or by the server. */
export class Character extends Being implements Fighter {
  readonly kind = 'player';
  fight = new Fight();
  afkRecorder?: AfkRecorder;
  private readonly rest = new Recovery(this);
  /**
   * Visible attributes by key, as they were when changes were last collected or health was last
   * set. `takeChanges` reports only what differs from this.
   */
  private lastSent: Map<string, string>;

  constructor(
    readonly role: Role,
    cell: Point,
    /** Name of the player to whom this partner belongs; empty for everybody else. */
    readonly masterName = '',
  ) {
    super(cell);
    // The first snapshot makes `takeChanges` report only what changes after construction. The
    // getter runs inside the constructor here, so a subclass that overrides it can't rely on its
    // own fields yet.
    this.lastSent = this.role.readAttributes(this.visibleAttributes);
  }

  get id(): string {
    return this.role.id;
  }

  override get speed(): number {
    // The attribute holds hundredths: 20000 means 200 pixels per second. `describe` sends the
    // undivided number.
    return this.read(NET_ATT.net_speed) / 100;
  }

  override get maxHp(): number {
    return this.read(NET_ATT.net_maxHp);
  }

  override get isDead(): boolean {
    return this.read(NET_ATT.net_dead) === 1;
  }

  get hp(): number {
    return this.read(NET_ATT.net_currHp);
  }

  /**
   * Computed anew on each access, so the current damage factor counts. It multiplies the sum of
   * both attack attributes: 100 and 20 with a factor of 1.5 give 180. Defence and the other values
   * stay unscaled.
   */
  get strength() {
    const fury = damageFactorOf(this);
    return {
      lv: this.read(NET_ATT.net_lv),
      minAttack: (this.read(NET_ATT.net_minAttack) + this.read(NET_ATT.net_attackStren)) * fury,
      maxAttack: (this.read(NET_ATT.net_maxAttack) + this.read(NET_ATT.net_attackStren)) * fury,
      defence: this.read(NET_ATT.net_defense),
      critical: this.read(NET_ATT.net_baoJi),
      dodge: this.read(NET_ATT.net_shanDuo) + this.read(NET_ATT.net_zhaoJia),
      hit: this.read(NET_ATT.net_mingZhong),
      versatility: this.read(NET_ATT.net_quanNeng),
    };
  }

  read(key: number): number {
    return this.role.netData.getNumber(key);
  }

  /**
   * Death follows from the health: 0 or less sets `net_dead` to 1, and anything above 0 sets it to
   * 0, which also revives. The value isn't limited to `maxHp` here.
   */
  setHealth(hp: number): void {
    const attrs = attributes({ net_currHp: hp, net_dead: hp > 0 ? 0 : 1 });
    this.role.applyMessage(MsgId.S2C_11, { attrs });
    // Without this, the next `takeChanges` would report the same health and death again.
    for (const { key, value } of attrs) this.lastSent.set(key, value);
  }

  /** Changes attributes at once, but tells the player only after the answer to the current request. */
  keep(values: AttributeValues): void {
    // Runs before the role changes and before the check for a player, so earnings are recorded
    // even when nobody is connected.
    this.afkRecorder?.recordEarnings(values);
    const attrs = attributes(values);
    this.role.applyMessage(MsgId.S2C_11, { attrs });
    const { player } = this.role;
    if (!player) return;
    queueMicrotask(() => {
      // Values are read when the message goes out, not when `keep` was called. If two calls in one
      // request raise an attribute from 10 to 15 and then to 20, both messages say 20.
      player.push(MsgId.S2C_11, { attrs: attrs.map(({ key }) => ({ key, value: `${this.read(Number(key))}` })) });
    });
  }

  override update(now: number): void {
    // The base class first halts a dead character or adapts the path to a new speed; recovery
    // comes after that.
    super.update(now);
    this.rest.live(now);
  }

  override describe(now: number): NonNullable<PartialAnswerBody<16>['players']>[number] {
    const { id, name, race, vocation, sex, lv } = this.role.record;
    const read = (key: number) => this.read(key);
    return {
      playerMsg: {
        id,
        name,
        race,
        vocation,
        sex,
        lv,
        ...this.cellAt(now),
        speed: read(NET_ATT.net_speed),
        currHp: read(NET_ATT.net_currHp),
        maxHp: this.maxHp,
        death: read(NET_ATT.net_dead),
        // Group in a fight. All characters begin in the same group, so that nobody is an ally before the group changes.
        group: read(NET_ATT.net_group),
        chenghaoId: characterData.title(this.role),
        touxiangId: characterData.avatar(this.role),
        junXianId: characterData.militaryRank(this.role),
        zhanli: read(NET_ATT.net_zhanli),
        serverId: this.role.serverId,
        mountId: `${read(NET_ATT.net_mountId) || ''}`,
        pifuId: characterData.skin(this.role),
        familyId: guildOf(this.role)?.id ?? '',
        gonghuiName: guildOf(this.role)?.name ?? '',
      },
      masterName: this.masterName,
      currEquipUse: read(NET_ATT.net_usingEquipIndex) || ItemIndex.bodyEquip1,
      equipList: characterData.worn(this.role, ItemIndex.bodyEquip1),
      cpEquipList: characterData.worn(this.role, ItemIndex.bodyEquip2),
    };
  }

  override change(attrs: readonly Attribute[]): void {
    // The snapshot stays untouched, so the next `takeChanges` finds visible attributes that
    // differ.
    this.role.setAttributes(attrs);
  }

  override takeChanges(): Attribute[] {
    // The old snapshot must be kept before it is replaced. Only the end result counts: health that
    // goes from 100 to 80 and back to 100 between two calls isn't reported.
    const before = this.lastSent;
    this.lastSent = this.role.readAttributes(this.visibleAttributes);
    return Array.from(this.lastSent, ([key, value]) => ({ key, value })).filter(
      ({ key, value }) => before.get(key) !== value,
    );
  }

  /** Attributes whose changes other players are told at once. */
  protected get visibleAttributes(): readonly number[] {
    return VISIBLE_ATTRIBUTES;
  }
}
