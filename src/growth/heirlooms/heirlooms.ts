/*
 * Holds the rules for the player's heirloom levels. `setHeirlooms` writes the record from a server
 * message and then announces it; the other functions read that record and the step table anew on
 * each call.
 */
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { getAllItemCountById } from '../../items/model/owned-items';
import type { Body } from '../../net/bodies';
import { canTakeUpgradeStep } from '../steps';
import { HEIRLOOM_TYPE, type HeirloomRow, type HeirloomStepRow, heirloomStepKey } from './heirloom-rules';

export const heirloomTable = table<HeirloomRow>(DataFileName.chuanJiaBaoData);
const stepTable = table<HeirloomStepRow>(DataFileName.chuanJiaBaoUplvData);

/** Level of an heirloom; 0: the player doesn't have it. */
export const heirloomLevelOf = (id: string): number => GlobalData.playerData.chuanJiaBaoData[id] ?? 0;

export const heirloomStepRow = (id: string, lv: number): Readonly<HeirloomStepRow> | undefined =>
  stepTable.get(heirloomStepKey(id, lv));

/**
 * An heirloom at level 0 can't be raised, even if a row for level 1 exists and the price could be
 * paid.
 */
export function canRaiseHeirloom(id: string): boolean {
  const lv = heirloomLevelOf(id);
  const have = (item: string) => getAllItemCountById(item, false);
  return lv > 0 && canTakeUpgradeStep(heirloomStepRow(id, lv + 1), GlobalData.playerData.level, have);
}

export function setHeirlooms({ type, waiGuan }: Body<'WaiGuans'>): void {
  if (type !== HEIRLOOM_TYPE) return;
  // Replaces the whole record, so an heirloom that the message leaves out falls back to level 0.
  // It must happen before the event, whose listeners read the new levels.
  GlobalData.playerData.chuanJiaBaoData = Object.fromEntries(waiGuan.map(({ id, lv }) => [id, lv]));
  EventCenter.instance.emit(EventType.CHUANJIABAO_UPDATE);
}
