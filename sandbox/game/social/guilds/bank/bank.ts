import { ItemIndex } from '../../../../../src/core/constants/codes.ts';
import { QUALITY_COLOR } from '../../../../../src/core/constants/colours.ts';
import { NET_ATT } from '../../../../../src/core/record/net-att.ts';
import { LanguageConst } from '../../../../../src/core/texts/language-const.ts';
import { fullLevelOf } from '../../../../../src/items/model/piece.ts';
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { constants } from '../../../../tables/constants.ts';
import { GearQuality } from '../../../../tables/gear.ts';
import { bankCells } from '../../../../tables/guild.ts';
import type { Role } from '../../../characters/role.ts';
import { bagsOf } from '../../../items/bags.ts';
import { BAG_FULL } from '../../../items/draft.ts';
import { type Item, pieceOf } from '../../../items/item.ts';
import { compareWorth } from '../../../items/sorting.ts';
import { addReason, refuse } from '../../../server/refusals.ts';
import { nameOf } from '../../talk/play-scene.ts';
import { type Guild, GuildEvent } from '../guild.ts';
import { requireGuild } from '../guilds.ts';
import { requireRight } from '../rights.ts';
import { sendToMembers } from '../updates.ts';

const BOUND = addReason(11370, "Bound gear can't be donated.");
const LOCKED = addReason(11371, 'This gear is locked. Unlock it first.');
const NO_ROOM = addReason(11372, 'The guild bank is full.');
const GONE = addReason(11373, 'That is not in the guild bank any more.');
const POOR = addReason(11374, 'You do not have enough gear points. Donate gear to earn some.');
const NOTHING = addReason(11375, 'There is no such gear in the guild bank.');

const { pteEquipBag } = ItemIndex;
const { net_equip_jifen: POINTS } = NET_ATT;
const { RARE, EPIC } = GearQuality;
/** Value in the list of levels that stands for all levels. */
const ANY_LEVEL = -1;
/** Container and slot of items in the guild bank, as these items are in no bag. */
const NO_SLOT = -1;

const rowOf = (item: Item) => pieceOf(item)!.row;

export const isBankFull = ({ bank, lv }: Guild): boolean => bank.length >= bankCells(lv);

/** Sorts items as in a sorted bag, the best first. */
export const sortBank = (items: readonly Item[]): Item[] => items.toSorted(compareWorth);

function updateBank(guild: Guild, items: readonly Item[]): void {
  guild.bank = sortBank(items);
  sendToMembers(guild, MsgId.S2C_270, { items: [...guild.bank] });
}

/** Returns the values for the sentence about a piece of gear in the guild log. */
export function logValuesOf(who: string, item: Item, points: number): string[] {
  const { name, quality } = rowOf(item);
  return [who, QUALITY_COLOR[quality]!, name, `${points}`];
}

const requireItem = ({ bank }: Guild, uuid: string): Item => bank.find((item) => item.uuid === uuid) ?? refuse(GONE);

/** Moves a piece of gear from the character's bag into the guild bank. The character gets gear points. */
export function depositGear(role: Role, uuid: string): void {
  const guild = requireGuild(role);
  let given: Item | undefined;
  bagsOf(role).change((draft) => {
    given = draft.find(uuid, pteEquipBag);
    if (given.isBind === 1) refuse(BOUND);
    if (given.isLock === 1) refuse(LOCKED);
    if (isBankFull(guild)) refuse(NO_ROOM);
    draft.remove(given);
    draft.earn(role, `${POINTS}`, rowOf(given).guildPrice1);
  });
  guild.addLogEntry(GuildEvent.GEAR_GIVEN, ...logValuesOf(nameOf(role), given!, rowOf(given!).guildPrice1));
  updateBank(guild, [...guild.bank, { ...given!, currIndexX: NO_SLOT, currIndexY: NO_SLOT }]);
}

/** Gives the character a piece of gear from the guild bank, which costs gear points. */
export function exchangeGear(role: Role, uuid: string): void {
  const guild = requireGuild(role);
  const item = requireItem(guild, uuid);
  const { guildPrice2 } = rowOf(item);
  if (role.netData.getNumber(POINTS) < guildPrice2) refuse(POOR);
  bagsOf(role).change((draft) => {
    const slot = draft.firstFreeSlot(pteEquipBag);
    if (slot < 0) refuse(BAG_FULL);
    draft.spend(role, `${POINTS}`, guildPrice2);
    draft.put(item, pteEquipBag, slot);
  });
  guild.addLogEntry(GuildEvent.GEAR_TAKEN, ...logValuesOf(nameOf(role), item, guildPrice2));
  updateBank(
    guild,
    guild.bank.filter((one) => one !== item),
  );
}

export function destroyGear(role: Role, uuid: string): void {
  const guild = requireRight(role, MsgId.C2S_269);
  const item = requireItem(guild, uuid);
  guild.addLogEntry(GuildEvent.GEAR_DESTROYED, nameOf(role), rowOf(item).name);
  updateBank(
    guild,
    guild.bank.filter((one) => one !== item),
  );
}

/** Destroys all Rare and Epic gear in the guild bank below a level. `option`: index in the list of levels. */
export function clearBank(role: Role, option: number): void {
  const guild = requireRight(role, MsgId.C2S_282);
  const level = Number(constants.oneKeyGuildFliter.split(',')[option]);
  const goes = (item: Item) => {
    const piece = pieceOf(item)!;
    const { quality } = piece.row;
    return (quality === RARE || quality === EPIC) && (level === ANY_LEVEL || fullLevelOf(piece) < level);
  };
  const gone = guild.bank.filter(goes);
  if (!gone.length) refuse(NOTHING);
  for (const quality of [RARE, EPIC]) {
    const { length } = gone.filter((item) => rowOf(item).quality === quality);
    const what = `${length} ${LanguageConst.qualityName[quality]} ${length > 1 ? 'pieces' : 'piece'}`;
    if (length) guild.addLogEntry(GuildEvent.GEAR_CLEARED, nameOf(role), QUALITY_COLOR[quality]!, what);
  }
  updateBank(
    guild,
    guild.bank.filter((item) => !goes(item)),
  );
}
