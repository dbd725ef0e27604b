import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import type { Embassy } from '../../core/record/login-records';
import { getDaShiGuanData } from '../../core/tables/queries/character';
import { getAllItemCountById } from '../../items/model/owned-items';
import { donationTable, type EmbassyLevelRow, type EmbassyRow, levelTable } from './embassy-tables';
import { embassyProgress, unpackPoints } from './progress';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Emitted when an embassy has received a donation. */
    DA_SHI_GUAN_UPLV: [];
  }
}

const storedEmbassy = (id: string): Embassy | undefined => GlobalData.playerData.daShiGuanData[id];

/** State of an embassy. The server doesn't send embassies that have never received a donation. */
export const embassyOf = (id: string): Embassy => storedEmbassy(id) ?? { id, lv: 1, domate: 0 };

export const embassyLevelRow = ({ id, lv }: Pick<Embassy, 'id' | 'lv'>): Readonly<EmbassyLevelRow> | undefined =>
  levelTable.get(`${id}${lv}`);

export const isEmbassyOpen = ({ condtion, condtionPar }: Pick<EmbassyRow, 'condtion' | 'condtionPar'>): boolean =>
  condtion.every((name, i) => {
    const least = Number(condtionPar[i] ?? 0);
    return name !== 'lv' || (least !== -1 && GlobalData.playerData.level >= least);
  });

/** Points for all goods that the player could donate. */
export const contributionInBag = (): number =>
  donationTable.all().reduce((sum, { id, contribution }) => sum + getAllItemCountById(id, false) * contribution, 0);

/** Whether the embassy is open, and the player's goods are enough for its next level. */
export function canRaiseEmbassy(id: string): boolean {
  const row = getDaShiGuanData<EmbassyRow>().find((one) => one.id === id);
  return !(row && !isEmbassyOpen(row)) && !!storedEmbassy(id) && hasGoodsForNextLevel(id);
}

export function hasGoodsForNextLevel(id: string): boolean {
  const embassy = embassyOf(id);
  const next = embassyLevelRow({ id, lv: embassy.lv + 1 });
  const need = embassyLevelRow(embassy)?.need;
  return !!next && !!need && contributionInBag() >= need - embassy.domate;
}

/** Stores the total points of an embassy, as sent by the server. */
export function setEmbassyPoints(packed: number): void {
  const { id, points } = unpackPoints(packed);
  GlobalData.playerData.daShiGuanData[id] = embassyProgress(id, points, (lv) => embassyLevelRow({ id, lv })?.need);
  EventCenter.instance.emit(EventType.DA_SHI_GUAN_UPLV);
}
