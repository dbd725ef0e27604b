import { ItemIndex } from '../../../src/core/constants/codes.ts';
import type { RuneRow } from '../../../src/growth/runes/rune-table.ts';
import { PayWay } from '../../../src/growth/runes/summon-tables.ts';
import { type AnswerGiven, MsgId } from '../../../src/net/message-proto.ts';
import { Film } from '../../tables/adverts.ts';
import { goods } from '../../tables/items.ts';
import { RUNE_DUST } from '../../tables/rune-week.ts';
import { fragmentsOf, pools, prices, runes, summonRules } from '../../tables/runes.ts';
import { functions } from '../../tables/unlocking.ts';
import { Listeners } from '../characters/listeners.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { useView } from '../commerce/welfare/films.ts';
import { bagsOf } from '../items/bags.ts';
import type { Draft } from '../items/draft.ts';
import { STACK } from '../items/goods.ts';
import { pick } from '../items/luck.ts';
import { svrTime } from '../server/clock.ts';
import { endOfWeek, weekOf } from '../server/days.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { tallyOf } from '../server/tallies.ts';
import { isTooMuch } from './runes.ts';

const LOCKED = addReason(10990, 'Runes are still locked for you.');
const USED_UP = addReason(10991, 'There are none of these left today.');
const WRONG = addReason(10992, 'Runes come one by one, or ten at once.');
const CHOSEN = addReason(10993, 'You have chosen a class for this week already.');

const { runePackage } = ItemIndex;
const EPIC = 3;
const LEGEND = 4;
const openFrom = functions.find(({ id }) => id === 'so_fuwen')!.openPars[0]!;

/** The event of every week, by which clients know it. */
const EVENT = '1';

/** Somebody has won so many runes. */
export const summoned = new Listeners<[role: Role, count: number]>();

type Summoned = NonNullable<AnswerGiven<982>['list']>[number];

/** Whose runes somebody wins, and how soon the next good one is due. */
class Summons {
  private choice = { week: 0, vocation: 0 };
  private epicIn = summonRules.epic;
  private legendIn = summonRules.legend;

  constructor(private readonly role: Role) {}

  describe(): AnswerGiven<981> {
    const { epicIn, legendIn, vocation } = this;
    return {
      free: this.left.free,
      video: this.left.film,
      gold: this.today(PayWay.diamonds).count,
      today: this.today('all').count,
      epicIn,
      legendIn,
      vocation,
      resetTime: endOfWeek(),
      prizeId: EVENT,
      endTime: endOfWeek(),
    };
  }

  /** How often he has summoned, in all or in one way. */
  private today(way: number | 'all') {
    return tallyOf(`rune summons ${way}`, this.role, 'day');
  }

  private get left() {
    const { free, film } = summonRules;
    return { free: free - this.today(PayWay.free).count, film: film - this.today(PayWay.film).count };
  }

  /** Whose runes he wants this week; 0: anybody's. Without a choice they are those of his class. */
  get vocation(): number {
    return this.choice.week === weekOf(svrTime()) ? this.choice.vocation : this.role.vocation;
  }

  choose(vocation: number): void {
    if (this.vocation && this.vocation !== this.role.vocation) refuse(CHOSEN);
    if (pools.some((pool) => pool.vocation === vocation)) this.choice = { week: weekOf(svrTime()), vocation };
  }

  summon(count: number, way: number): Summoned[] {
    if (this.role.record.lv < openFrom) refuse(LOCKED);
    const price = prices.find((row) => row.way === way);
    const [id = '', need] = (count === 10 ? price?.ten : price?.one) ?? [];
    const isFree = count === 1 && (way === PayWay.free || way === PayWay.film);
    if (!(isFree || ((count === 1 || count === 10) && id))) refuse(WRONG);
    if (this.today('all').count + count > summonRules.most) refuse(USED_UP);
    if ((way === PayWay.free && !this.left.free) || (way === PayWay.film && !this.left.film)) refuse(USED_UP);
    if (way === PayWay.film) useView(this.role, Film.SUMMON);
    const won: Summoned[] = [];
    bagsOf(this.role).change((draft) => {
      if (id) draft.spend(this.role, id, Number(need));
      for (let i = 0; i < count; i++) won.push(this.take(draft, this.draw()));
      draft.give(RUNE_DUST, count);
    });
    this.today(way).count += count;
    this.today('all').count += count;
    summoned.tell(this.role, count);
    return won;
  }

  private draw(): RuneRow {
    const luck = this.legendIn === 1 ? LEGEND : this.epicIn === 1 ? Math.max(EPIC, this.roll()) : this.roll();
    this.legendIn = luck === LEGEND ? summonRules.legend : this.legendIn - 1;
    this.epicIn = luck >= EPIC ? summonRules.epic : this.epicIn - 1;
    return runes.get(pick(this.pools.find(({ quality }) => quality === luck)!.runes))!;
  }

  private get pools() {
    return pools.filter(({ vocation }) => vocation === this.vocation);
  }

  private roll(): number {
    let luck = Math.random() * 100;
    for (const { quality, chance } of this.pools) {
      if (luck < chance) return quality;
      luck -= chance;
    }
    return 1;
  }

  /** What nobody needs, or has no place, is told with its fragments. */
  private take(draft: Draft, row: RuneRow): Summoned {
    const hasRoom =
      draft.freeIn(runePackage) >= 0 ||
      draft.in(runePackage).some((item) => item?.tempId === row.id && item.count < STACK);
    const isKept = hasRoom && !isTooMuch(this.role, row);
    if (isKept) draft.give(row.id);
    else draft.give(goods.runeFragment, fragmentsOf(row));
    return { tempId: row.id, count: isKept ? 1 : fragmentsOf(row) };
  }
}

const summonsOf = oneForEach((role: Role) => new Summons(role));
/** Whose runes he wants this week; 0: anybody's. */
export const poolOf = (role: Role): number => summonsOf(role).vocation;

on(MsgId.C2S_981, ({ role }) => summonsOf(role).describe());

/** None at all: he chooses the class whose runes he wants this week. */
on(MsgId.C2S_982, ({ role }, { intValue: count, intValue2: way, strValue }) => {
  const summons = summonsOf(role);
  if (!count) summons.choose(Number(strValue));
  const list = count ? summons.summon(count, way) : [];
  return { list, info: summons.describe() };
});
