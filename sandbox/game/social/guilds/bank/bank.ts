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
import { type Item, pieceOf } from '../../../items/goods.ts';
import { compareWorth } from '../../../items/sorting.ts';
import { addReason, refuse } from '../../../server/refusals.ts';
import { nameOf } from '../../talk/stage.ts';
import { Event, type Guild } from '../guild.ts';
import { hisGuild } from '../guilds.ts';
import { tellMembers } from '../news.ts';
import { ruledBy } from '../rights.ts';

const BOUND = addReason(11370, "Bound gear can't be donated.");
const LOCKED = addReason(11371, 'This gear is locked. Unlock it first.');
const NO_ROOM = addReason(11372, 'The guild bank is full.');
const GONE = addReason(11373, 'That is not in the guild bank any more.');
const POOR = addReason(11374, 'You do not have enough gear points. Donate gear to earn some.');
const NOTHING = addReason(11375, 'There is no such gear in the guild bank.');

const { pteEquipBag } = ItemIndex;
const { net_equip_jifen: POINTS } = NET_ATT;
const { RARE, EPIC } = GearQuality;
/** It stands for every level. */
const ALL = -1;
/** In nobody's bag. */
const NOWHERE = -1;

const rowOf = (item: Item) => pieceOf(item)!.row;

export const isBankFull = ({ bank, lv }: Guild): boolean => bank.length >= bankCells(lv);

/** The best comes first, as in a bag that was sorted. */
export const sortBank = (items: readonly Item[]): Item[] => items.toSorted(compareWorth);

function keep(guild: Guild, items: readonly Item[]): void {
  guild.bank = sortBank(items);
  tellMembers(guild, MsgId.S2C_270, { items: [...guild.bank] });
}

/** As the diary tells it. */
export function lineAbout(who: string, item: Item, points: number): string[] {
  const { name, quality } = rowOf(item);
  return [who, QUALITY_COLOR[quality]!, name, `${points}`];
}

const find = ({ bank }: Guild, uuid: string): Item => bank.find((item) => item.uuid === uuid) ?? refuse(GONE);

/** A piece of his goes into the bank, for points. */
export function depositGear(role: Role, uuid: string): void {
  const guild = hisGuild(role);
  let given: Item | undefined;
  bagsOf(role).change((draft) => {
    given = draft.find(uuid, pteEquipBag);
    if (given.isBind === 1) refuse(BOUND);
    if (given.isLock === 1) refuse(LOCKED);
    if (isBankFull(guild)) refuse(NO_ROOM);
    draft.remove(given);
    draft.earn(role, `${POINTS}`, rowOf(given).guildPrice1);
  });
  guild.write(Event.GEAR_GIVEN, ...lineAbout(nameOf(role), given!, rowOf(given!).guildPrice1));
  keep(guild, [...guild.bank, { ...given!, currIndexX: NOWHERE, currIndexY: NOWHERE }]);
}

/** For points he gets a piece that others have given. */
export function exchangeGear(role: Role, uuid: string): void {
  const guild = hisGuild(role);
  const item = find(guild, uuid);
  const { guildPrice2 } = rowOf(item);
  if (role.netData.getNumber(POINTS) < guildPrice2) refuse(POOR);
  bagsOf(role).change((draft) => {
    const slot = draft.freeIn(pteEquipBag);
    if (slot < 0) refuse(BAG_FULL);
    draft.spend(role, `${POINTS}`, guildPrice2);
    draft.put(item, pteEquipBag, slot);
  });
  guild.write(Event.GEAR_TAKEN, ...lineAbout(nameOf(role), item, guildPrice2));
  keep(
    guild,
    guild.bank.filter((one) => one !== item),
  );
}

export function destroyGear(role: Role, uuid: string): void {
  const guild = ruledBy(role, MsgId.C2S_269);
  const item = find(guild, uuid);
  guild.write(Event.GEAR_DESTROYED, nameOf(role), rowOf(item).name);
  keep(
    guild,
    guild.bank.filter((one) => one !== item),
  );
}

/** Makes room: what is Rare or Epic and below a level goes. `option` is a place in the list of levels. */
export function clearBank(role: Role, option: number): void {
  const guild = ruledBy(role, MsgId.C2S_282);
  const level = Number(constants.oneKeyGuildFliter.split(',')[option]);
  const goes = (item: Item) => {
    const piece = pieceOf(item)!;
    const { quality } = piece.row;
    return (quality === RARE || quality === EPIC) && (level === ALL || fullLevelOf(piece) < level);
  };
  const gone = guild.bank.filter(goes);
  if (!gone.length) refuse(NOTHING);
  for (const quality of [RARE, EPIC]) {
    const { length } = gone.filter((item) => rowOf(item).quality === quality);
    const what = `${length} ${LanguageConst.qualityName[quality]} ${length > 1 ? 'pieces' : 'piece'}`;
    if (length) guild.write(Event.GEAR_CLEARED, nameOf(role), QUALITY_COLOR[quality]!, what);
  }
  keep(
    guild,
    guild.bank.filter((item) => !goes(item)),
  );
}
