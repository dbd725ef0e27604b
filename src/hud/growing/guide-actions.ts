import { CmdUtils, type Command } from '../../core/cmd-utils';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { isCommandAvailable } from '../../ui/dialogs/features';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { AUTOMOVE_TYPE } from '../../world/geometry/thing-const';
import { PlayerControl } from '../../world/player/player-control';
import { huntingGroundTable } from '../../world/travel/zone-map/map-tables';
import { mainTabs } from '../bottom/tabs';
import { TaskManager } from '../tasks/task-manager';
import { type GuideRow, teacherTable } from './guide-table';
import { whyHelpfulNow } from './reasons';

/** Id of the row that leads to a teacher. */
const TEACHER_ROW_ID = 'zhiyin005';

const isClanMember = () => GlobalData.playerData.camp === 2;

const guideCommandOf = ({ tiaozhuan, tiaozhuan1 }: GuideRow): readonly string[] =>
  isClanMember() && tiaozhuan1.length ? tiaozhuan1 : tiaozhuan;

/** Whether a row can help the character now: its feature is unlocked, and this client has what the row opens. */
export function canGuideRowHelp(row: GuideRow): boolean {
  if (row.system && !services.isOpenById(row.system)) return false;
  if (whyHelpfulNow(row) === '') return false;
  const way = guideCommandOf(row);
  const view = way[0] === 'switch' && mainTabs[Number(way[1])]?.view;
  return view ? !!dialogs.get(view) : row.id === TEACHER_ROW_ID || isCommandAvailable(way);
}

/** Runs the command of a row. `leave` runs before, if the command leads to another dialog or place. */
export function runCommandOf(row: GuideRow, leave: () => void): void {
  const way = guideCommandOf(row);
  const [word, index = '0', page = '0'] = way;
  if (word) leave();
  if (word === 'switch') {
    EventCenter.instance.emit(EventType.SWITCH_MAIN_VIEW, { index: Number(index), parIndex: Number(page) });
  } else if (word === 'goto') goHunting();
  else if (word) CmdUtils.doCmdOption(way);
  if (row.id === TEACHER_ROW_ID) findTeacher();
}

/** Leads to the hunting grounds, or to the one that belongs to the last main quest. `then`: command that runs there. */
export function goHunting(then?: Command): void {
  if (services.isOpenById('so_tuijianguaji') && dialogs.get(DialogName.TuiJianGuaJi)) {
    LayerManager.showDlgById(DialogName.TuiJianGuaJi);
    return;
  }
  const spot = huntingGroundTable.get(TaskManager.getLastFinishMainTaskCfg()?.monsterPoint ?? '');
  if (!spot) {
    MsgManager.showErrorText('No rec. AFK spots');
    return;
  }
  const [mapId, x, y] = spot.zuobiao;
  const pars = [mapId, Number(x), Number(y)] as const;
  if (then && PlayerControl.getInstance().isHuntingAt(...pars)) return;
  PlayerControl.startAutoMoveToMap(...pars, AUTOMOVE_TYPE.move_to_pos, then ?? { cmd: 'goto', pars });
}

/** Leads to the teacher for the character's level. */
function findTeacher(): void {
  const { level } = GlobalData.playerData;
  const teachers = teacherTable.all();
  const teacher = teachers.findLast(({ needLv }) => needLv <= level) ?? teachers[0];
  if (teacher) CmdUtils.doCmdOption(['npc', isClanMember() ? teacher.npcId1 : teacher.npcId]);
  LayerManager.instance?.closeDlg(DialogName.BianQiangDlg);
}
