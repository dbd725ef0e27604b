/*
 * Manages the avatars, titles and outfits of characters: unlocking, wearing, raising, expiring and
 * the attributes they give. A Looks object stores what is owned and what was put on, while the
 * status of a look is worked out from these and the clock each time. Requests, items, GM commands
 * and ticks all work on this object, and their changes end in sendLooks, which informs the player
 * and those nearby. The functions set on characterData give other code the current looks.
 */
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import {
  isLookOwned,
  lookPower,
  rateOfLevel,
  WaiGuanStatus,
  WaiGuanType,
} from '../../../src/growth/looks/look-rules.ts';
import { MsgId, type PartialAnswerBody, type Requests } from '../../../src/net/message-proto.ts';
import { type Appearance, appearances, lookId, materialForDuplicate, stars, steps } from '../../tables/looks.ts';
import { characterEvents } from '../characters/events.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import { Role } from '../characters/role.ts';
import { type AttributeBonus, refreshStrength, strengthSources } from '../characters/strength.ts';
import { bagsOf } from '../items/bags.ts';
import type { InventoryDraft } from '../items/draft.ts';
import { uses } from '../items/uses.ts';
import { characterData } from '../login/character-data.ts';
import { svrTime } from '../server/clock.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { playedCharacters } from '../world/played-characters.ts';
import { collectionCounts } from './collection-counts.ts';
import { addGrowthOrder } from './growth-command.ts';

const UNKNOWN = addReason(10940, 'Nobody has ever seen such a look.');
const LOCKED = addReason(10941, 'Unlock this look first.');
const ALREADY_OWNED = addReason(10942, 'You already have this look.');
const HAS_HIGHEST_LEVEL = addReason(10943, 'It can not get any finer.');
const IS_DEAD = addReason(10944, 'Come back to life before you change.');

const { TouXiang, ChengHao, Skin } = WaiGuanType;
const { Locked, Unlocked, Using, NoUsing } = WaiGuanStatus;
const types = [TouXiang, ChengHao, Skin] as const;

/** Looks that every character has from the beginning, and wears when all others are taken off. */
const defaultLooks: Readonly<Record<number, string>> = { [TouXiang]: 'face', [ChengHao]: '', [Skin]: 'body' };

interface OwnedLook {
  /**
   * Level of an avatar or title, which begins at 1, or stars of an outfit, which begin at 0.
   */
  lv: number;
  /** Time at which the look ends; 0: never. */
  endTime: number;
}

/**
 * A look that ends at this very moment has expired. No look, or an end of 0, has not.
 */
const hasExpired = (look?: OwnedLook): boolean => !!look?.endTime && look.endTime <= svrTime();

/**
 * A row without a race or a job fits everyone. Rows marked with ignore fit nobody.
 */
const isForCharacter = (
  { row: { race, job, ignore } }: Appearance,
  record: Pick<Role['record'], 'race' | 'vocation'>,
): boolean => !ignore && (!race || race === record.race) && (!job || job === record.vocation);

/**
 * Avatars, titles and outfits of a character. Stored by kind and not by row, so that the character keeps them after a
 * change of race.
 */
class Looks {
  /**
   * There is no entry for a title, so a character can go without one.
   */
  private readonly own = new Map<string, OwnedLook>([
    [lookId(TouXiang, 'face'), { lv: 1, endTime: 0 }],
    [lookId(Skin, 'body'), { lv: 0, endTime: 0 }],
  ]);
  /**
   * A copy, as putOn writes to it and the defaults are shared by all characters.
   */
  private readonly worn = { ...defaultLooks };
  /**
   * Stays infinite until a look with a time limit is added, so that ticks cost almost nothing.
   */
  private nextExpiry = Number.POSITIVE_INFINITY;

  constructor(private readonly role: Role) {}

  /**
   * Ids belong to rows, so an outfit made for another race is refused like one that does not
   * exist.
   */
  find(type: number, id: string): Appearance {
    const look = appearances.get(lookId(type, id));
    return look && isForCharacter(look, this.role.record) ? look : refuse(UNKNOWN);
  }

  /** Returns the look of a kind such as "sailor" that is made for the character's race. */
  ofKind(type: number, kind: string): Appearance | undefined {
    return this.all(type).find((look) => look.kind === kind);
  }

  all(type: number): Appearance[] {
    const { record } = this.role;
    return [...appearances.values()].filter((look) => look.type === type && isForCharacter(look, record));
  }

  describe(type: number): PartialAnswerBody<524> {
    // A locked look has only a status, so it keeps the level 0 and the end 0 given before it.
    const waiGuan = this.all(type).map((look) => ({ id: look.row.id, lv: 0, endTime: 0, ...this.stateOf(look) }));
    return { type, waiGuan };
  }

  count(type: number): number {
    return this.all(type).filter((look) => isLookOwned(this.stateOf(look).status)).length;
  }

  /** Returns the look of a type that the character wears. */
  wornLook(type: number): Appearance | undefined {
    return this.all(type).find((look) => this.stateOf(look).status === Using);
  }

  /** Adds a look. For a look with a time limit, the new time is added to what is left. */
  addLook({ type, kind, lasts }: Appearance, level?: number): void {
    const before = this.own.get(lookId(type, kind));
    // A given level wins, then the level reached before. A new outfit starts at 0, other looks at
    // 1.
    const lv = level ?? before?.lv ?? Number(type !== Skin);
    // With 20 minutes left, another hour makes 80 minutes. If the old time is over, the hour
    // counts from now. A look without a limit gets 0.
    this.own.set(lookId(type, kind), { lv, endTime: lasts && Math.max(svrTime(), before?.endTime ?? 0) + lasts });
    this.sendLooks(type);
  }

  has(look: Appearance): boolean {
    return isLookOwned(this.stateOf(look).status);
  }

  /** Puts on a look, or without `look` the default one. */
  putOn(type: number, look?: Appearance): void {
    // Only outfits are barred while dead. This covers taking one off too, as that also runs
    // through here.
    if (type === Skin && this.role.netData.getNumber(NET_ATT.net_dead)) refuse(IS_DEAD);
    if (look && !isLookOwned(this.stateOf(look).status)) refuse(LOCKED);
    this.worn[type] = look?.kind ?? defaultLooks[type]!;
    this.sendLooks(type);
  }

  raiseLook(look: Appearance): void {
    const { type, row, kind } = look;
    const { status, lv = 0 } = this.stateOf(look);
    if (!isLookOwned(status)) refuse(LOCKED);
    // The row of the present level holds the price of the next: 322_3 is paid to go from 3 stars
    // to 4. No row or no price means that the highest level is reached. Heirlooms differ, as their
    // price stands in the row of the new level.
    const [price] = steps[type]!.get(`${row.id}_${lv}`)?.ConsMate ?? [];
    if (!price) refuse(HAS_HIGHEST_LEVEL);
    // Payment comes first, so a refusal leaves the level as it was.
    bagsOf(this.role).change((draft) => draft.take(price[0]!, Number(price[1])));
    this.own.get(lookId(type, kind))!.lv++;
    this.sendLooks(type);
  }

  /** Sends the outfits that fit the character's new race. */
  updateOutfits(): void {
    this.sendLooks(Skin);
  }

  /** Takes off looks whose time is up. */
  live(now: number): void {
    // sendLooks has set this time, so nearly all ticks end here. When it is reached, all types are
    // sent, as the time does not tell which look ended.
    if (now < this.nextExpiry) return;
    for (const type of types) this.sendLooks(type);
  }

  get bonuses(): AttributeBonus[] {
    // All owned looks count and not only those that are worn.
    return types.flatMap((type) =>
      this.all(type).flatMap((look): AttributeBonus[] => {
        const { status, lv = 0 } = this.stateOf(look);
        if (!isLookOwned(status)) return [];
        const { magics, magicsPars, id } = look.row;
        // Only outfits have star rows. Other looks, and outfits without such a row, take their
        // rate from the level.
        const star = type === Skin ? stars.get(`${id}_${lv}`) : undefined;
        const rate = star?.rates ?? rateOfLevel(lv);
        // A rate of 0.1 turns an attribute of 50 into 55. A look without attributes adds no power,
        // and talent points come only from star rows.
        return [
          ...magics.map((magic, i): AttributeBonus => [magic, Math.round(magicsPars[i]! * (1 + rate))]),
          ['zhanli', magics.length ? lookPower(look.row, rate) : 0],
          ['talentPoints', star?.talent ?? 0],
        ];
      }),
    );
  }

  private stateOf({ type, kind }: Appearance): { status: number; lv?: number; endTime?: number } {
    const look = this.own.get(lookId(type, kind));
    if (!look) return { status: Locked };
    // Must come before the comparison below, so that an expired look is never reported as worn.
    if (hasExpired(look)) return { ...look, status: NoUsing };
    return { ...look, status: this.wornKind(type) === kind ? Using : Unlocked };
  }

  /**
   * An expired look stays recorded as put on, and the default one takes its place. If the look
   * gets new time before another is put on, it is worn again without a request.
   */
  private wornKind(type: number): string {
    const kind = this.worn[type]!;
    return hasExpired(this.own.get(lookId(type, kind))) ? defaultLooks[type]! : kind;
  }

  /** Sends the player all looks of a type. Players nearby are sent the new look if they can see it. */
  private sendLooks(type: number): void {
    const { role } = this;
    // Covers all types, as there is one expiry time for the whole object. The filter drops past
    // ends and the 0 of looks that never end.
    const ends = [...this.own.values()].map(({ endTime }) => endTime).filter((end) => end > svrTime());
    // Without any ends the minimum is infinity, which stops the checks in live.
    this.nextExpiry = Math.min(...ends);
    role.player?.push(MsgId.S2C_524, this.describe(type));
    refreshStrength(role);
    // The message to viewers has only an outfit and a title, so a change of avatar ends here.
    if (type === TouXiang) return;
    const wearer = playedCharacters.get(role);
    const style = { id: role.id, piFuId: characterData.skin(role), chenghaoId: characterData.title(role) };
    wearer?.region?.sendToViewers(wearer.visibleCharacter, MsgId.S2C_34, style);
  }
}

export const looksOf = oneForEach((role: Role) => new Looks(role));

characterEvents.changesRace.add('looks', (role) => looksOf(role).updateOutfits());

for (const [icon, kind, type] of [
  ['people', 'Avatars', TouXiang],
  ['honour', 'Titles', ChengHao],
  ['outfits', 'Outfits', Skin],
] as const)
  collectionCounts.push([icon, kind, (role) => looksOf(role).count(type)]);

characterData.waiGuans = (role) => types.map((type) => looksOf(role).describe(type));
characterData.title = (role) => looksOf(role).wornLook(ChengHao)?.row.id ?? '';
characterData.avatar = (role) => looksOf(role).wornLook(TouXiang)?.row.id ?? '';
characterData.skin = (role) => {
  const looks = looksOf(role);
  // Uses the described list, as it has both the row id and the stars: outfit 322 with three stars
  // gives 322_3.
  const { id, lv } = looks.describe(Skin).waiGuan!.find(({ status }) => status === Using)!;
  return `${id}_${lv}`;
};
characterEvents.ticks.add('looks', (role, now) => looksOf(role).live(now));
strengthSources.push((owner) => (owner instanceof Role ? looksOf(owner).bonuses : []));

on(MsgId.C2S_521, ({ role }, { intValue, strValue }) => {
  const looks = looksOf(role);
  const look = looks.find(intValue, strValue);
  const [item, count] = look.row.itemid;
  // Looks that no item unlocks are refused before ownership is checked, so the default ones count
  // as unknown here too.
  if (!look.row.unlock || !item) refuse(UNKNOWN);
  if (looks.has(look)) refuse(ALREADY_OWNED);
  // The item is taken before the look is added, so nobody gets a look without paying.
  bagsOf(role).change((draft) => draft.take(item, Number(count)));
  looks.addLook(look);
});

on(MsgId.C2S_522, ({ role }, { intValue, strValue }) => {
  const looks = looksOf(role);
  looks.putOn(intValue, looks.find(intValue, strValue));
});

on(MsgId.C2S_523, ({ role }, { intValue, strValue }) => {
  const looks = looksOf(role);
  // Does nothing if another look is worn. Both sides come from the same table, so comparing the
  // objects is enough.
  if (looks.wornLook(intValue) === looks.find(intValue, strValue)) looks.putOn(intValue);
});

/** Functions that raise other things with message 525, by the type in the request. */
export const lookRaisers = new Map<number, (role: Role, id: string) => void>();

on(MsgId.C2S_525, ({ role }, { intValue, strValue }: Requests[525]) => {
  // Must come first, as types such as heirlooms have no rows among the looks and would be refused
  // as unknown.
  const raise = lookRaisers.get(intValue);
  if (raise) return raise(role, strValue);
  const looks = looksOf(role);
  looks.raiseLook(looks.find(intValue, strValue));
});

// Using the item of a look also unlocks the look. If the player already has the look, the item becomes material for
// raising others.
for (const { type, kind, row, lasts } of appearances.values()) {
  const [material, worth] = materialForDuplicate(type, row.quality);
  const use = (role: Role, draft: InventoryDraft, count: number) => {
    const looks = looksOf(role);
    // Looks up the kind again, as the row of this loop may be for another race than the user's.
    const look = looks.ofKind(type, kind) ?? refuse(UNKNOWN);
    // Each item of a look with a time limit adds its time. Otherwise only the first item of a
    // missing look counts: three items unlock it once and give material for two.
    const gained = lasts ? count : Number(!looks.has(look));
    for (let i = 0; i < gained; i++) looks.addLook(look);
    if (count > gained) draft.give(material, worth * (count - gained));
  };
  if (row.itemid[0]) uses.set(row.itemid[0], use);
}

/**
 * Takes the type first and returns the function that the GM command calls. Looks that can not be
 * unlocked are passed over, and the level is cut to the most that each look allows.
 */
const raiseByOrder = (type: WaiGuanType, kindOf: (id: string) => string) => (role: Role, id: string, level: number) => {
  const looks = looksOf(role);
  const meant = looks.all(type).filter(({ row, kind }) => row.unlock && (id === 'all' || kind === kindOf(id)));
  for (const look of meant) looks.addLook(look, Math.min(level, look.most));
};
addGrowthOrder('avatar', 'Avatars', 'An id, or "all"; a level', raiseByOrder(TouXiang, String));
addGrowthOrder('title', 'Titles', 'An id, or "all"; a level', raiseByOrder(ChengHao, String));
// The GM command takes an outfit's number instead of an id, as each race has another row for the same outfit.
addGrowthOrder(
  'skin',
  'Outfits',
  'A number, or "all"; how many stars',
  raiseByOrder(Skin, (id) => `costume${id}`),
);
