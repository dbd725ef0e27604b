import { ItemIndex } from '../../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../../src/core/record/net-att.ts';
import { DAY } from '../../../../../src/core/time/time-display.ts';
import { betterSlot } from '../../../../../src/items/model/wearing.ts';
import { Random } from '../../../../art/draw/random.ts';
import { GearQuality, gearId, gearLevelAt, MIN_ADVENTURE_LEVEL } from '../../../../tables/gear.ts';
import { gearKinds } from '../../../../tables/gear-kinds.ts';
import { bankCells } from '../../../../tables/guild.ts';
import { attributes } from '../../../characters/attributes.ts';
import type { Role } from '../../../characters/role.ts';
import { bagsOf } from '../../../items/bags.ts';
import { type Item, makeItem, pieceOf } from '../../../items/item.ts';
import { wear } from '../../../items/wearing.ts';
import { svrTime } from '../../../server/clock.ts';
import { characterSetups, isOnline, simulatedPlayerOf } from '../../simulated-players.ts';
import { type Guild, GuildEvent, Job } from '../guild.ts';
import { guildOf, guilds } from '../guilds.ts';
import { depositGear, destroyGear, exchangeGear, isBankFull, logValuesOf, sortBank } from './bank.ts';
import '../simulated-guilds.ts';

const { bodyEquip1, bodyEquip2, pteEquipBag } = ItemIndex;
const { RARE, EPIC, LEGEND } = GearQuality;

/** Most levels between a simulated player and the gear that the player donates. */
const MAX_LEVELS_BELOW = 20;

/** Makes a random piece of gear that a character of this level doesn't need any more. */
function makeSpareGear(own: number, random: Random): Item {
  const lv = Math.max(1, own - random.below(MAX_LEVELS_BELOW));
  const set = lv >= MIN_ADVENTURE_LEVEL && random.chance(0.3) ? bodyEquip2 : bodyEquip1;
  const quality = random.chance(0.6) ? RARE : random.chance(0.85) ? EPIC : LEGEND;
  return makeItem(gearId({ set, lv: gearLevelAt(lv), quality, kind: random.pick(gearKinds) }));
}

/** Lets a simulated member donate a piece of gear. Returns false if the guild bank is full. */
export function donateGear(role: Role): boolean {
  const guild = guildOf(role);
  if (!guild || (isBankFull(guild) && !makeRoom(guild))) return false;
  const item = makeSpareGear(role.record.lv, new Random(Math.random() * 2 ** 32));
  bagsOf(role).change((draft) => draft.add(item));
  depositGear(role, item.uuid);
  return true;
}

/**
 * Lets a simulated officer destroy the worst piece of gear in the guild bank. If a real player is an officer, nothing
 * happens, so that the player can decide.
 */
function makeRoom(guild: Guild): boolean {
  const officers = [...guild.members.values()]
    .filter(({ job }) => job <= Job.OFFICER)
    .map(({ id }) => simulatedPlayerOf(id));
  const officer = officers.every((one) => one) && officers.find((one) => isOnline(one!));
  if (officer) destroyGear(officer.role, guild.bank.at(-1)!.uuid);
  return !!officer;
}

/**
 * Lets a simulated member take and wear a piece of gear that is better than the member's own. Returns false if there is
 * no such piece, or if the gear points aren't enough.
 */
export function takeGear(role: Role): boolean {
  const { vocation, lv: level } = role.record;
  const set = role.netData.getNumber(NET_ATT.net_usingEquipIndex) || bodyEquip1;
  const wearer = { vocation, level, ease: 0, worn: Array.from(bagsOf(role).slotsOf(set), pieceOf) };
  const points = role.netData.getNumber(NET_ATT.net_equip_jifen);
  for (const item of guildOf(role)?.bank ?? []) {
    const piece = pieceOf(item)!;
    if (piece.row.pType !== set || piece.row.guildPrice2 > points) continue;
    const better = betterSlot(piece, wearer);
    if (!better?.isHighEnough) continue;
    exchangeGear(role, item.uuid);
    bagsOf(role).change((draft) => {
      wear(draft, role, draft.find(item.uuid, pteEquipBag), better.place);
      // Removes the gear that the character has worn before: it is bound, so nobody else can use it.
      for (const old of draft.slotsIn(pteEquipBag)) if (old?.isBind === 1) draft.remove(old);
    });
    return true;
  }
  return false;
}

/** Gives simulated members gear points, as if they had donated before. */
characterSetups.push((role) => {
  if (!guildOf(role)) return;
  const { id, lv } = role.record;
  role.setAttributes(attributes({ net_equip_jifen: new Random(`${id} gave`).below(30 * lv) }));
});

/**
 * Share of the guild bank that is filled when the server starts, and the milliseconds over which these donations are
 * spread.
 */
const INITIAL_FILL = 0.35;
const INITIAL_PERIOD_MS = 2 * DAY;

function fillBank(guild: Guild): void {
  const random = new Random(`${guild.name} bank`);
  const now = svrTime();
  const members = [...guild.members.keys()].flatMap((id) => simulatedPlayerOf(id) ?? []);
  const gifts = Array.from({ length: Math.round(bankCells(guild.lv) * INITIAL_FILL) }, () => {
    const giver = random.pick(members);
    return { giver, item: makeSpareGear(giver.lv, random), time: now - random.below(INITIAL_PERIOD_MS) };
  });
  guild.bank = sortBank(gifts.map(({ item }) => item));
  const lines = gifts.map(({ giver, item, time }) => ({
    type: GuildEvent.GEAR_GIVEN,
    time,
    strs: logValuesOf(giver.name, item, pieceOf(item)!.row.guildPrice1),
  }));
  const before = guild.diary.map((line) =>
    line.type === GuildEvent.FOUNDED ? { ...line, time: now - INITIAL_PERIOD_MS } : line,
  );
  guild.diary = [...before, ...lines].toSorted((a, b) => a.time - b.time);
}
for (const guild of guilds.values()) fillBank(guild);
