/*
 * Builds the gallery page for the rows of lists, divided into people, tasks and other parts by a
 * tab. All three parts are created once and stay children of the page, and the tab only changes
 * which one is visible. The people and the tasks are sample data given to `List`, while the third
 * part is a fixed column. Taps on the rows only show a message.
 */
import { ConfigManager } from '../../src/core/tables/config-manager';
import { DataFileName } from '../../src/core/tables/data-file-name';
import { make } from '../../src/engine/make';
import { Column, Row } from '../../src/ui/kit/box';
import { SwitchLine } from '../../src/ui/kit/form';
import type { Person } from '../../src/ui/kit/head';
import { IconButton } from '../../src/ui/kit/icon-button';
import { Label } from '../../src/ui/kit/label';
import { ListRow } from '../../src/ui/kit/list-row';
import { Heading, Panel } from '../../src/ui/kit/panel';
import { PersonRow } from '../../src/ui/kit/person-row';
import { RankBadge } from '../../src/ui/kit/rank-badge';
import { Steps } from '../../src/ui/kit/steps';
import { textColor } from '../../src/ui/kit/theme';
import { MsgManager } from '../../src/ui/messages/msg-manager';
import { type Task, TaskRow } from '../../src/ui/rewards/task-row';
import { List } from '../../src/ui/widgets/list';
import { Tab } from '../../src/ui/widgets/tab';
import type { Page } from '../page';
import { pictureUrl } from '../pictures';

interface Friend extends Person {
  place: string;
}

/**
 * `look` is the file name of the portrait and isn't kept in the result, which has the finished
 * address in `head`.
 */
const createFriend = (name: string, level: number, vocation: number, look: string, place: string): Friend => ({
  name,
  level,
  vocation,
  place,
  head: pictureUrl(`portrait/player/${look}`),
});

const makeFriends = (): readonly Friend[] => [
  createFriend('Bramwell', 47, 6, 'dwarf_paladin', 'Online · Fernhollow'),
  createFriend('Isolde', 58, 5, 'sylvan_hunter', 'Online · Sunken Crypt'),
  createFriend('Ines', 44, 3, 'human_priest', 'Online · Elder Gate'),
  createFriend('Tamsin', 32, 2, 'sylvan_mage', 'Offline'),
];

class FriendRow extends PersonRow<Friend> {
  protected override makeEnd() {
    // Reads the name at the tap and not when the button is made, so a row that has been given
    // another person greets the right one.
    return <IconButton icon="chat" onTap={() => MsgManager.showText(`You greet ${this.dataSource!.name}.`)} />;
  }

  protected override updateByDataSource(): void {
    // Comes first, so that the text and color set below win over anything the base class writes to
    // the note.
    super.updateByDataSource();
    const { place } = this.dataSource!;
    this.txtNote.text = place;
    // Only the exact text 'Offline' is muted; any other place counts as online.
    this.txtNote.color = place === 'Offline' ? textColor.vellum.muted : textColor.vellum.good;
  }
}

/**
 * The power follows from the rank: 50800 for rank 1 and 35200 for rank 14.
 */
const PositionRow = ({ rank, name, own }: { rank: number; name: string; own?: boolean }) => (
  <ListRow own={own}>
    <RankBadge rank={rank} />
    <Column gap={9} grow={1}>
      <Label look="heading" text={name} />
      <Label look="caption" color={textColor.vellum.muted} text={`Power ${52_000 - rank * 1200}`} />
    </Column>
  </ListRow>
);

/** Items from the design tables. */
const sampleItems = (): Task['items'] =>
  (ConfigManager.getAllData(DataFileName.Item) ?? []).slice(0, 2).map(({ tempId }) => [tempId, 5]);

const tasks = (): readonly Task[] => {
  const onGo = () => MsgManager.showText('Here you would set out.');
  // Base of the first four tasks. What follows the spread replaces its values, so task 2 has 2 of
  // 5, while task 4 keeps 30 of 30. They share one array of items, so a change to it would show in
  // all four. Task 5 does without the base, as it has no items and nothing to count.
  const hunt = { done: 30, need: 30, text: 'Defeat monsters: %s of %s', items: sampleItems() };
  return [
    { ...hunt, id: '1', state: 'claimable' },
    { ...hunt, id: '2', state: 'open', done: 2, text: 'Hand in side quests: %s of %s', need: 5, onGo },
    { ...hunt, id: '3', state: 'open', done: 0, text: 'Win a duel: %s of %s', need: 1 },
    { ...hunt, id: '4', state: 'claimed', text: 'Gather plants: %s of %s' },
    {
      id: '5',
      state: 'open',
      done: 0,
      need: 0,
      items: [],
      onGo,
      goText: 'Wear',
      icon: 'bag',
      text: 'Better gear',
      note: '2 better pieces lie in your bag',
    },
  ];
};

/** Rows of lists: players, tasks and settings. */
class Rows extends Column {
  private readonly people = new List({ cell: FriendRow });
  /**
   * Uses a function where `people` names a class, because each row needs its `onClaim` when it is
   * made.
   */
  private readonly tasks = new List({
    makeRow: () => make(TaskRow, { onClaim: ({ id }) => MsgManager.showText(`Gift ${id} would be yours.`) }),
  });
  /**
   * Made once as a field, so the handler of the tabs can hide and show the same column and its
   * switches keep their positions.
   */
  private readonly entries = (
    <Column gap={12} grow={1}>
      <PositionRow rank={1} name="Isolde" />
      <PositionRow rank={14} name="You" own />
      <Heading text="Steps" />
      <Steps texts={['Touch "Go", and join the club.', 'Come back, and claim your gift.']} />
      <Heading text="Settings" />
      <Panel>
        <SwitchLine text="Keep unbound gear" on />
        <SwitchLine text="Refuse all requests" />
      </Panel>
    </Column>
  );
  private readonly tabs = make(Tab, { look: 'inner', tabs: ['People', 'Tasks', 'Others'] });

  view = () => {
    this.gap = 16;
    this.grow = 1;
    this.people.setData(makeFriends());
    this.tasks.setData(tasks());
    // Same order as the texts of `tabs`, since the index decides which part is shown.
    const parts = [this.people, this.tasks, this.entries];
    this.tabs.bindSelectHandler((shown) => {
      for (const [i, part] of parts.entries()) part.visible = i === shown;
    });
    // Must follow the binding: this selection hides the second and third parts, which would
    // otherwise all show at once.
    this.tabs.selectIndex = 0;
    return [this.tabs, <Row style={{ height: 4 }} />, ...parts];
  };
}

export const page: Page = { title: 'Rows', place: 9, make: () => <Rows /> };
