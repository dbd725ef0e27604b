import { ItemIndex } from '../../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../../src/core/record/net-att.ts';
import { DAY } from '../../../../../src/core/time/time-display.ts';
import { betterPlace } from '../../../../../src/items/model/wearing.ts';
import { Random } from '../../../../art/draw/random.ts';
import { ADVENTURE, GearQuality, gearId, gearLevelAt } from '../../../../tables/gear.ts';
import { kinds } from '../../../../tables/gear-kinds.ts';
import { bankCells } from '../../../../tables/guild.ts';
import { attributes } from '../../../characters/attributes.ts';
import type { Role } from '../../../characters/role.ts';
import { bagsOf } from '../../../items/bags.ts';
import { type Item, makeItem, pieceOf } from '../../../items/goods.ts';
import { wear } from '../../../items/wearing.ts';
import { svrTime } from '../../../server/clock.ts';
import { isOnline, outfitters, personOf } from '../../people.ts';
import { Event, type Guild, Job } from '../guild.ts';
import { guildOf, guilds } from '../guilds.ts';
import { depositGear, destroyGear, exchangeGear, isBankFull, lineAbout, sortBank } from './bank.ts';
import '../founding.ts';

const { bodyEquip1, bodyEquip2, pteEquipBag } = ItemIndex;
const { RARE, EPIC, LEGEND } = GearQuality;

/** Levels. */
const OUTGROWN = 20;

/** What somebody of that level has no use for any more. */
function findSpare(own: number, random: Random): Item {
  const lv = Math.max(1, own - random.below(OUTGROWN));
  const set = lv >= ADVENTURE && random.chance(0.3) ? bodyEquip2 : bodyEquip1;
  const quality = random.chance(0.6) ? RARE : random.chance(0.85) ? EPIC : LEGEND;
  return makeItem(gearId({ set, lv: gearLevelAt(lv), quality, kind: random.pick(kinds) }));
}

/** Somebody who lives here gives a piece to his guild. Whether there was room for it. */
export function bringGear(role: Role): boolean {
  const guild = guildOf(role);
  if (!guild || (isBankFull(guild) && !makeRoom(guild))) return false;
  const item = findSpare(role.record.lv, new Random(Math.random() * 2 ** 32));
  bagsOf(role).change((draft) => draft.add(item));
  depositGear(role, item.uuid);
  return true;
}

/** An officer throws the worst piece away. When a player is one, it is left to him. */
function makeRoom(guild: Guild): boolean {
  const officers = [...guild.members.values()].filter(({ job }) => job <= Job.OFFICER).map(({ id }) => personOf(id));
  const officer = officers.every((one) => one) && officers.find((one) => isOnline(one!));
  if (officer) destroyGear(officer.role, guild.bank.at(-1)!.uuid);
  return !!officer;
}

/** He takes a piece that is better than his own, and wears it. Whether there was one that he can pay. */
export function takeGear(role: Role): boolean {
  const { vocation, lv: level } = role.record;
  const set = role.netData.getNumber(NET_ATT.net_usingEquipIndex) || bodyEquip1;
  const wearer = { vocation, level, ease: 0, worn: Array.from(bagsOf(role).slotsOf(set), pieceOf) };
  const points = role.netData.getNumber(NET_ATT.net_equip_jifen);
  for (const item of guildOf(role)?.bank ?? []) {
    const piece = pieceOf(item)!;
    if (piece.row.pType !== set || piece.row.guildPrice2 > points) continue;
    const better = betterPlace(piece, wearer);
    if (!better?.isHighEnough) continue;
    exchangeGear(role, item.uuid);
    bagsOf(role).change((draft) => {
      wear(draft, role, draft.find(item.uuid, pteEquipBag), better.place);
      // What he wore before is of no use to anybody.
      for (const old of draft.in(pteEquipBag)) if (old?.isBind === 1) draft.remove(old);
    });
    return true;
  }
  return false;
}

/** Members have given something before: enough for a piece or two. */
outfitters.push((role) => {
  if (!guildOf(role)) return;
  const { id, lv } = role.record;
  role.become(attributes({ net_equip_jifen: new Random(`${id} gave`).below(30 * lv) }));
});

/** How much of its bank a guild has filled when the server starts, and since when. */
const FILLED = 0.35;
const PAST = 2 * DAY;

function stock(guild: Guild): void {
  const random = new Random(`${guild.name} bank`);
  const now = svrTime();
  const members = [...guild.members.keys()].flatMap((id) => personOf(id) ?? []);
  const gifts = Array.from({ length: Math.round(bankCells(guild.lv) * FILLED) }, () => {
    const giver = random.pick(members);
    return { giver, item: findSpare(giver.lv, random), time: now - random.below(PAST) };
  });
  guild.bank = sortBank(gifts.map(({ item }) => item));
  const lines = gifts.map(({ giver, item, time }) => ({
    type: Event.GEAR_GIVEN,
    time,
    strs: lineAbout(giver.name, item, pieceOf(item)!.row.guildPrice1),
  }));
  const before = guild.diary.map((line) => (line.type === Event.FOUNDED ? { ...line, time: now - PAST } : line));
  guild.diary = [...before, ...lines].toSorted((a, b) => a.time - b.time);
}
for (const guild of guilds.values()) stock(guild);
