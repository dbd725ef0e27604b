import { ItemIndex } from '../../../src/core/constants/codes.ts';
import type { RuneRow } from '../../../src/growth/runes/rune-table.ts';
import { PayWay } from '../../../src/growth/runes/summon-tables.ts';
import { MsgId, type PartialAnswerBody } from '../../../src/net/message-proto.ts';
import { VideoAd } from '../../tables/adverts.ts';
import { goods } from '../../tables/items.ts';
import { RUNE_DUST } from '../../tables/rune-week.ts';
import { fragmentsOf, pools, prices, runes, summonRules } from '../../tables/runes.ts';
import { functions } from '../../tables/unlocking.ts';
import { Listeners } from '../characters/listeners.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { useView } from '../commerce/welfare/video-ads.ts';
import { bagsOf } from '../items/bags.ts';
import type { InventoryDraft } from '../items/draft.ts';
import { MAX_STACK } from '../items/item.ts';
import { pickRandom } from '../items/random.ts';
import { svrTime } from '../server/clock.ts';
import { endOfWeek, weekOf } from '../server/days.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { tallyOf } from '../server/tallies.ts';
import { isUselessRune } from './runes.ts';

const LOCKED = addReason(10990, 'Runes are still locked for you.');
const USED_UP = addReason(10991, 'There are none of these left today.');
const WRONG_COUNT = addReason(10992, 'Runes come one by one, or ten at once.');
const ALREADY_CHOSEN = addReason(10993, 'You have chosen a class for this week already.');

const { runePackage } = ItemIndex;
const EPIC_QUALITY = 3;
const LEGENDARY_QUALITY = 4;
const openFrom = functions.find(({ id }) => id === 'so_fuwen')!.openPars[0]!;

/** Id by which clients know the weekly event. */
const EVENT_ID = '1';

/** Listeners that are called with the number of runes which a character has summoned. */
export const runesSummoned = new Listeners<[role: Role, count: number]>();

type SummonedRune = NonNullable<PartialAnswerBody<982>['list']>[number];

/**
 * Rune summons of a character: the class whose runes come, and the number of summons until the next guaranteed good
 * rune.
 */
class RuneSummons {
  private choice = { week: 0, vocation: 0 };
  private epicIn = summonRules.epic;
  private legendIn = summonRules.legend;

  constructor(private readonly role: Role) {}

  describe(): PartialAnswerBody<981> {
    const { epicIn, legendIn, vocation } = this;
    return {
      free: this.attemptsLeft.free,
      video: this.attemptsLeft.film,
      gold: this.summonsToday(PayWay.diamonds).count,
      today: this.summonsToday('all').count,
      epicIn,
      legendIn,
      vocation,
      resetTime: endOfWeek(),
      prizeId: EVENT_ID,
      endTime: endOfWeek(),
    };
  }

  /** Number of the character's summons today, in all or with one kind of payment. */
  private summonsToday(way: number | 'all') {
    return tallyOf(`rune summons ${way}`, this.role, 'day');
  }

  private get attemptsLeft() {
    const { free, film } = summonRules;
    return { free: free - this.summonsToday(PayWay.free).count, film: film - this.summonsToday(PayWay.videoAd).count };
  }

  /** Class whose runes the character gets this week; 0 for runes of any class. By default the character's own class. */
  get vocation(): number {
    return this.choice.week === weekOf(svrTime()) ? this.choice.vocation : this.role.vocation;
  }

  choose(vocation: number): void {
    if (this.vocation && this.vocation !== this.role.vocation) refuse(ALREADY_CHOSEN);
    if (pools.some((pool) => pool.vocation === vocation)) this.choice = { week: weekOf(svrTime()), vocation };
  }

  summon(count: number, way: number): SummonedRune[] {
    if (this.role.record.lv < openFrom) refuse(LOCKED);
    const price = prices.find((row) => row.way === way);
    const [id = '', need] = (count === 10 ? price?.ten : price?.one) ?? [];
    const isFree = count === 1 && (way === PayWay.free || way === PayWay.videoAd);
    if (!(isFree || ((count === 1 || count === 10) && id))) refuse(WRONG_COUNT);
    if (this.summonsToday('all').count + count > summonRules.most) refuse(USED_UP);
    if ((way === PayWay.free && !this.attemptsLeft.free) || (way === PayWay.videoAd && !this.attemptsLeft.film))
      refuse(USED_UP);
    if (way === PayWay.videoAd) useView(this.role, VideoAd.SUMMON);
    const won: SummonedRune[] = [];
    bagsOf(this.role).change((draft) => {
      if (id) draft.spend(this.role, id, Number(need));
      for (let i = 0; i < count; i++) won.push(this.takeRune(draft, this.drawRune()));
      draft.give(RUNE_DUST, count);
    });
    this.summonsToday(way).count += count;
    this.summonsToday('all').count += count;
    runesSummoned.tell(this.role, count);
    return won;
  }

  private drawRune(): RuneRow {
    const luck =
      this.legendIn === 1
        ? LEGENDARY_QUALITY
        : this.epicIn === 1
          ? Math.max(EPIC_QUALITY, this.rollQuality())
          : this.rollQuality();
    this.legendIn = luck === LEGENDARY_QUALITY ? summonRules.legend : this.legendIn - 1;
    this.epicIn = luck >= EPIC_QUALITY ? summonRules.epic : this.epicIn - 1;
    return runes.get(pickRandom(this.pools.find(({ quality }) => quality === luck)!.runes))!;
  }

  private get pools() {
    return pools.filter(({ vocation }) => vocation === this.vocation);
  }

  private rollQuality(): number {
    let luck = Math.random() * 100;
    for (const { quality, chance } of this.pools) {
      if (luck < chance) return quality;
      luck -= chance;
    }
    return 1;
  }

  /**
   * Adds a rune to the bag. If the rune is useless or the bag is full, the player gets fragments, which are shown in
   * place of the rune.
   */
  private takeRune(draft: InventoryDraft, row: RuneRow): SummonedRune {
    const hasRoom =
      draft.firstFreeSlot(runePackage) >= 0 ||
      draft.slotsIn(runePackage).some((item) => item?.tempId === row.id && item.count < MAX_STACK);
    const isKept = hasRoom && !isUselessRune(this.role, row);
    if (isKept) draft.give(row.id);
    else draft.give(goods.runeFragment, fragmentsOf(row));
    return { tempId: row.id, count: isKept ? 1 : fragmentsOf(row) };
  }
}

const summonsOf = oneForEach((role: Role) => new RuneSummons(role));
/** Class whose runes a character gets this week; 0 for runes of any class. */
export const summonedClassOf = (role: Role): number => summonsOf(role).vocation;

on(MsgId.C2S_981, ({ role }) => summonsOf(role).describe());

/** Summons runes. A request with a count of 0 chooses the class for this week. */
on(MsgId.C2S_982, ({ role }, { intValue: count, intValue2: way, strValue }) => {
  const summons = summonsOf(role);
  if (!count) summons.choose(Number(strValue));
  const list = count ? summons.summon(count, way) : [];
  return { list, info: summons.describe() };
});
