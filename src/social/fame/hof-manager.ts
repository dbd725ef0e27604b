import { ShortcutBtnType } from '../../core/constants/const';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { Singleton } from '../../core/start/singleton';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { AchievementKind, type FameRow, fameTable } from './tables';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Sent when a record in the hall of fame has changed. */
    HOF_UPDATE: [];
  }
}

export type FameRecord = Body<'MingRenTangInfo'>;
/** Achievement for the first player who reaches its goal, with the server's record of it. */
export type FameEntry = FameRow & { info: FameRecord };

/** State of a record for the player. Any other number: other players have set it. */
export const FameState = { Open: 1, Claimable: 2, Claimed: 3 } as const;
/** Kinds of achievements that have a record for each class. */
export const PerClassTab = { Level: 0, Normal: 1 } as const;

const ACHIEVEMENT_KINDS = [
  AchievementKind.Level,
  AchievementKind.Dungeon,
  AchievementKind.Heroic,
  AchievementKind.Raid,
];
const { HOF } = ShortcutBtnType;

const isClaimable = ({ info }: FameEntry): boolean => info.state === FameState.Claimable;

/** Manages the hall of fame: the server's records, and the player's rewards for them. */
export class HofManager extends Singleton {
  readonly heroId = '1000';
  readonly teamId = '1013';
  /** Ids of the lists: for all classes together, then for each class. */
  readonly normalId = ['1001', '1002', '1003', '1004', '1005', '1006', '1014'] as const;
  readonly levelId = ['1007', '1008', '1009', '1010', '1011', '1012', '1015'] as const;
  /** Records of each list, by the id of the list. */
  readonly hofMapData = new Map<string, FameEntry[]>();
  /** Whether rewards can be claimed, by tab and by class. */
  hofTabRed: readonly boolean[] = ACHIEVEMENT_KINDS.map(() => false);
  levelTabRed: readonly boolean[] = this.levelId.map(() => false);
  normalTabRed: readonly boolean[] = this.normalId.map(() => false);
  /** Newest record that the player has set in a dungeon: he is told when he leaves it. */
  floatMsg: FameRecord | null = null;
  /** Records whose notices are on the screen. */
  playerFloatMsg: readonly FameRecord[] = [];
  private isLoaded = false;

  override _init(): void {
    this.on.addEvent(EventType.MAP_WILL_CHANGE, (mapId) => this.announceRecordsOutside(mapId));
  }

  /** Requests all records. Notices are kept, as they stay on the screen when the connection is lost. */
  onGetHofMsg(): void {
    queryServer(this, MsgId.C2S_621, {}, ({ list }) => {
      const { floatMsg, playerFloatMsg } = this;
      this.initData(list);
      Object.assign(this, { floatMsg, playerFloatMsg });
      EventCenter.instance.emit(EventType.HOF_UPDATE);
    });
  }

  initData(list: readonly FameRecord[]): void {
    this.hofMapData.clear();
    this.floatMsg = null;
    this.playerFloatMsg = [];
    this.isLoaded = true;
    const records = new Map(list.map((record) => [record.id, record]));
    for (const id of [...this.levelId, ...this.normalId, this.heroId, this.teamId]) this.hofMapData.set(id, []);
    for (const row of fameTable.all())
      if (row.ignore !== 1) this.recordsLike(row)?.push({ ...row, info: records.get(row.id) ?? emptyRecord(row.id) });
    for (const rows of this.hofMapData.values()) sortById(rows);
    this.updateRedDots();
  }

  /** Updates a record. The first player to set it stays in it. */
  updateHofData(code: number, record: FameRecord): void {
    const row = fameTable.get(record.id);
    if (code !== 0 || !row || !this.isLoaded) return;
    const rows = this.recordsLike(row) ?? [];
    const fame = rows.find(({ id }) => id === record.id);
    if (fame && !fame.info.playerInfo.length) fame.info = record;
    sortById(rows);
    this.updateRedDots();
    const isOwn = record.playerInfo.some(({ playerMsg }) => playerMsg?.id === GlobalData.selfId);
    if (record.state === FameState.Claimable && isOwn) this.announceRecord(record);
    EventCenter.instance.emit(EventType.HOF_UPDATE);
  }

  getJobRedList(kind: number): readonly boolean[] | null {
    return { [PerClassTab.Level]: this.levelTabRed, [PerClassTab.Normal]: this.normalTabRed }[kind] ?? null;
  }

  /** First tabs with a reward to claim. */
  getSkipTabidx(): { bottomIdx: number; jobIdx: number } {
    const first = (flags: readonly boolean[]) => Math.max(0, flags.indexOf(true));
    const bottomIdx = first(this.hofTabRed);
    return { bottomIdx, jobIdx: first(bottomIdx ? this.normalTabRed : this.levelTabRed) };
  }

  getHofRed(): boolean {
    return this.hofTabRed.includes(true);
  }

  private recordsLike({ type1, jobLimit }: FameRow): FameEntry[] | undefined {
    const ids: Readonly<Record<number, string | undefined>> = {
      [AchievementKind.Level]: this.levelId[jobLimit],
      [AchievementKind.Dungeon]: this.normalId[jobLimit],
      [AchievementKind.Heroic]: this.heroId,
      [AchievementKind.Raid]: this.teamId,
    };
    return this.hofMapData.get(ids[type1] ?? '');
  }

  private updateRedDots(): void {
    const waits = (id: string) => this.hofMapData.get(id)?.some(isClaimable) ?? false;
    this.levelTabRed = this.levelId.map(waits);
    this.normalTabRed = this.normalId.map(waits);
    const ofClasses = [this.levelTabRed, this.normalTabRed].map((flags) => flags.includes(true));
    this.hofTabRed = [...ofClasses, waits(this.heroId), waits(this.teamId)];
    RedPointManager.run('checkHofRed');
  }

  private announceRecord(record: FameRecord): void {
    if (GameUtils.isInstanceMap()) {
      this.floatMsg = record;
      return;
    }
    this.playerFloatMsg = [...this.playerFloatMsg.filter(({ id }) => id !== record.id), record];
    addRecordButton(record.id, () => {
      const [first, ...others] = this.playerFloatMsg;
      this.playerFloatMsg = others;
      return first;
    });
  }

  private announceRecordsOutside(mapId: string): void {
    const { floatMsg } = this;
    if (!floatMsg || GameUtils.isInstanceMap(mapId)) return;
    addRecordButton(floatMsg.id, () => {
      // Keeps a newer record, which the player may have set in the next dungeon.
      if (this.floatMsg === floatMsg) this.floatMsg = null;
      return floatMsg;
    });
  }
}

/** Shows a button over the main screen that opens one record, and disappears after the tap. */
function addRecordButton(key: string, take: () => FameRecord | undefined): void {
  const open = () => {
    const record = take();
    LayerManager.instance?.removeTipsShortcutBtn(HOF, record?.id ?? key);
    if (record) LayerManager.showDlgById(DialogName.HofTipsDlg, record);
  };
  LayerManager.instance?.addTipsByShortcutBtn(HOF, open, '', 1, false, key);
}

const emptyRecord = (id: string): FameRecord => ({ id, state: FameState.Open, time: 0, playerInfo: [], leaderId: '' });

const sortById = (rows: FameEntry[]): void => void rows.sort((a, b) => (a.id < b.id ? -1 : Number(a.id > b.id)));
