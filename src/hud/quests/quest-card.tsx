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
import { isComplete, isMain, isOffered, markOf, type Quest, storyOf, textOf } from './quest';
import { track } from './quest-actions';
import { Limit, Rewards } from './quest-details';
import { whileUp } from './set-out';

interface CardProps {
  quest: Quest;
  /** Its story and its rewards are shown. */
  isOpen: boolean;
  onFold: () => void;
}

/** A quest in the book, with the button that leads on. */
export function QuestCard({ quest, isOpen, onFold }: CardProps) {
  const { id, row, done, need } = quest;
  const waits = isComplete(quest);
  const isTracked = [MainTaskUI.showMainTaskId, MainTaskUI.showBranchTaskId].includes(id);
  const unfold = () => {
    track(quest);
    onFold();
  };
  return (
    <Column name={`task${id}`} skin={waits ? 'rowOwn' : 'row'} style={{ paddingHorizontal: 14 }} onTap={unfold}>
      <Row gap={12} style={{ minHeight: 104, paddingVertical: 12 }}>
        {make(QuestMark, { mark: markOf(quest) })}
        <Column grow={1} gap={4} style={{ minWidth: 0 }}>
          <Row gap={10}>
            <Label look="heading" text={row.name} fit />
            {isTracked && make(Chip, { text: 'Tracked', green: true })}
          </Row>
          <Row gap={8}>
            {make(RichText, {
              look: 'caption',
              color: waits ? textColor.vellum.good : textColor.vellum.muted,
              text: lineOf(quest),
            })}
            <Limit quest={quest} />
          </Row>
          {need > 0 &&
            !waits &&
            !isOffered(quest) &&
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
          look={isMain(quest) || waits ? 'primary' : 'secondary'}
          style={{ width: 104 }}
          onTap={() => go(quest)}
        />
      </Row>
      {isOpen && <More quest={quest} />}
    </Column>
  );
}

/** Who offers it, and where; or what is to be done. */
function lineOf(quest: Quest): string {
  const { acceptNpcId, reTaksTimes, weekReTaks } = quest.row;
  const person = talkerTable.get(acceptNpcId);
  if (!isOffered(quest) || !person) return textOf(quest);
  const often = reTaksTimes ? ' · every day' : weekReTaks ? ' · every week' : '';
  return `${person.name}, ${zoneTable.get(person.mapId)?.name ?? ''}${often}`;
}

const More = ({ quest }: { quest: Quest }) => (
  <Column name={`more${quest.id}`} gap={12} style={{ paddingLeft: 56, paddingBottom: 16 }}>
    {make(RichText, { text: storyOf(quest, false) })}
    {textOf(quest) !== lineOf(quest) && make(RichText, { look: 'heavy', text: textOf(quest) })}
    <Row>
      <Rewards quest={quest} size={72} />
    </Row>
  </Column>
);

/** Only when the player has unfolded it: cards are drawn anew whenever something changes. */
export function showUnfolded(cards: Component, id: string): void {
  const more = cards.node.find(`more${id}`);
  if (more) appear(more, 'veil');
}

/** He sets out, and the book is in the way no longer. */
function go(quest: Quest): void {
  whileUp(() => {
    LayerManager.instance?.closeDlg(DialogName.TaskDlg);
    track(quest);
    TaskManager.doTaskAction(quest.task);
  });
}
