import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { appear } from '../../ui/kit/appear';
import { SlimBar } from '../../ui/kit/bar';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Chip } from '../../ui/kit/chip';
import { Label } from '../../ui/kit/label';
import { QuestMark } from '../../ui/kit/quest-mark';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';
import { zoneTable } from '../../world/maps/map-tables';
import { TaskManager } from '../tasks/task-manager';
import { talkerTable } from '../tasks/task-tables';
import { MainTaskUI } from './main-task-ui';
import {
  isMainQuest,
  isQuestAvailable,
  isQuestComplete,
  type Quest,
  questMarkOf,
  remainingText,
  storyOf,
} from './quest';
import { trackQuest } from './quest-actions';
import { QuestRewards, QuestTimeLimit } from './quest-details';
import { whileAlive } from './run-task-command';

interface QuestCardProps {
  quest: Quest;
  /** The story and the rewards of the quest are visible. */
  isOpen: boolean;
  onFold: () => void;
}

/** Quest in the quest log, with a button that leads to its next step. */
export function QuestCard({ quest, isOpen, onFold }: QuestCardProps) {
  const { id, row, done, need } = quest;
  const waits = isQuestComplete(quest);
  const isTracked = [MainTaskUI.showMainTaskId, MainTaskUI.showBranchTaskId].includes(id);
  const unfold = () => {
    trackQuest(quest);
    onFold();
  };
  return (
    <Column name={`task${id}`} skin={waits ? 'rowOwn' : 'row'} style={{ paddingHorizontal: 14 }} onTap={unfold}>
      <Row gap={12} style={{ minHeight: 104, paddingVertical: 12 }}>
        {make(QuestMark, { mark: questMarkOf(quest) })}
        <Column grow={1} gap={4} style={{ minWidth: 0 }}>
          <Row gap={10}>
            <Label look="heading" text={row.name} fit />
            {isTracked && make(Chip, { text: 'Tracked', green: true })}
          </Row>
          <Row gap={8}>
            {make(RichText, {
              look: 'caption',
              color: waits ? textColor.vellum.good : textColor.vellum.muted,
              text: summaryOf(quest),
            })}
            <QuestTimeLimit quest={quest} />
          </Row>
          {need > 0 &&
            !waits &&
            !isQuestAvailable(quest) &&
            make(SlimBar, {
              kind: 'progress',
              part: done / need,
              style: { height: 16, marginTop: 4, marginRight: 32 },
            })}
        </Column>
        <Button
          name="btnGo"
          text="Go"
          size="small"
          look={isMainQuest(quest) || waits ? 'primary' : 'secondary'}
          style={{ width: 104 }}
          onTap={() => startQuest(quest)}
        />
      </Row>
      {isOpen && <QuestCardDetails quest={quest} />}
    </Column>
  );
}

/** Says who offers the quest and where, or what is to be done. */
function summaryOf(quest: Quest): string {
  const { acceptNpcId, reTaksTimes, weekReTaks } = quest.row;
  const person = talkerTable.get(acceptNpcId);
  if (!isQuestAvailable(quest) || !person) return remainingText(quest);
  const often = reTaksTimes ? ' · every day' : weekReTaks ? ' · every week' : '';
  return `${person.name}, ${zoneTable.get(person.mapId)?.name ?? ''}${often}`;
}

const QuestCardDetails = ({ quest }: { quest: Quest }) => (
  <Column name={`more${quest.id}`} gap={12} style={{ paddingLeft: 56, paddingBottom: 16 }}>
    {make(RichText, { text: storyOf(quest, false) })}
    {remainingText(quest) !== summaryOf(quest) && make(RichText, { look: 'heavy', text: remainingText(quest) })}
    <Row>
      <QuestRewards quest={quest} size={72} />
    </Row>
  </Column>
);

/**
 * Fades in the details of a card. Only called when the player has unfolded it, as cards are created anew after each
 * change.
 */
export function showUnfolded(cards: Component, id: string): void {
  const more = cards.node.find(`more${id}`);
  if (more) appear(more, 'veil');
}

/** Sends the character to the quest, and closes the quest log. */
function startQuest(quest: Quest): void {
  whileAlive(() => {
    LayerManager.instance?.closeDlg(DialogName.TaskDlg);
    trackQuest(quest);
    TaskManager.doTaskAction(quest.task);
  });
}
