import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import type { Embassy } from '../../core/record/login-records';
import { getDaShiGuanData } from '../../core/tables/queries/character';
import { getAllItemCountById } from '../../items/model/holdings';
import { donationTable, type EmbassyLevelRow, type EmbassyRow, levelTable } from './embassy-tables';
import { standingOf, unpack } from './standing';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** One of them has got something. */
    DA_SHI_GUAN_UPLV: [];
  }
}

const toldOf = (id: string): Embassy | undefined => GlobalData.playerData.daShiGuanData[id];

/** Of one that was never given anything a server needn't tell. */
export const embassyOf = (id: string): Embassy => toldOf(id) ?? { id, lv: 1, domate: 0 };

export const levelOf = ({ id, lv }: Pick<Embassy, 'id' | 'lv'>): Readonly<EmbassyLevelRow> | undefined =>
  levelTable.get(`${id}${lv}`);

export const isOpen = ({ condtion, condtionPar }: Pick<EmbassyRow, 'condtion' | 'condtionPar'>): boolean =>
  condtion.every((name, i) => {
    const least = Number(condtionPar[i] ?? 0);
    return name !== 'lv' || (least !== -1 && GlobalData.playerData.level >= least);
  });

/** Points for all that he could give. */
export const contributionInBag = (): number =>
  donationTable.all().reduce((sum, { id, contribution }) => sum + getAllItemCountById(id, false) * contribution, 0);

/** Whether it receives him, and what lies in his bags is enough for the next level. */
export function isReady(id: string): boolean {
  const row = getDaShiGuanData<EmbassyRow>().find((one) => one.id === id);
  return !(row && !isOpen(row)) && !!toldOf(id) && isEnough(id);
}

export function isEnough(id: string): boolean {
  const embassy = embassyOf(id);
  const next = levelOf({ id, lv: embassy.lv + 1 });
  const need = levelOf(embassy)?.need;
  return !!next && !!need && contributionInBag() >= need - embassy.domate;
}

/** The server tells all points at once. */
export function keepPoints(packed: number): void {
  const { id, points } = unpack(packed);
  GlobalData.playerData.daShiGuanData[id] = standingOf(id, points, (lv) => levelOf({ id, lv })?.need);
  EventCenter.instance.emit(EventType.DA_SHI_GUAN_UPLV);
}
