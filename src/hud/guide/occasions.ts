import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import type { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { QuestionRow } from '../../ui/turns/question-row';
import { forCamp } from '../tasks/npc-talk';
import { TaskStore } from '../tasks/task-store';
import type { GuideGroupRow } from './guide-tables';

const occasions: Readonly<Record<string, (what: string, state: string) => boolean>> = {
  level: (level) => GlobalData.playerData.level >= Number(level),
  task: (id, status) => TaskStore.getTaskStatus(forCamp(id)) === Number(status),
  system: (id) => services.isOpenById(id),
  /** What he says to it. */
  question: (button) => QuestionRow.instance?.question?.button === button,
  dialog: (name) => !!LayerManager.instance?.isOpened(name as DialogName),
};

/** Whether it is the moment for a group. */
export function isItsMoment({
  trigger: [kind = '', what = '', state = ''],
  lvlimit,
}: Readonly<GuideGroupRow>): boolean {
  return GlobalData.playerData.level <= lvlimit && !!occasions[kind]?.(what, state);
}
