import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Column } from '../../../ui/kit/box';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import type { Pack } from '../../../ui/offers/pack-row';
import { PackRows } from '../../../ui/offers/pack-rows';
import { RedPointId } from '../../../ui/red-dots/red-point-id';
import { type Task, TaskRow } from '../../../ui/rewards/task-row';
import { List } from '../../../ui/widgets/list';
import { Tab } from '../../../ui/widgets/tab';
import type { RedDotName } from '../feast';

/** Content of a list: packs, or tasks with rewards. */
export interface ListContent {
  packs?: readonly Pack[];
  tasks?: readonly Task[];
  note?: string;
}

/** Shows the lists of a page, one at a time. */
export class Lists extends Column {
  /** Called when the player has chosen another list. */
  onTurn = () => {};
  /** Called when the player claims or buys something. */
  onTake: (id: string, button: Component) => void = () => {};
  private readonly names = make(Tab, { name: 'topTab', look: 'inner', isDense: true });
  private readonly packs = make(PackRows, { name: 'list', onTake: ({ id }, button) => this.onTake(id, button) });
  private readonly tasks = new List<TaskRow, Task>({
    name: 'listmb',
    gap: 10,
    makeRow: () => make(TaskRow, { compact: true, onClaim: ({ id }, button) => this.onTake(id, button) }),
  });
  private readonly note = make(Label, {
    look: 'small',
    color: textColor.vellum.muted,
    align: 'center',
    wrap: true,
    style: { marginTop: 2, marginBottom: -2 },
  });

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
    this.gap = 14;
    this.append([this.names, this.tasks, this.packs, this.note]);
    this.names.bindSelectHandler(() => {
      this.packs.clear();
      this.tasks.scrollTo(0);
      this.onTurn();
    });
  }

  set lists(lists: readonly { text: string; dot: RedDotName }[]) {
    this.names.tabs = lists.map(({ text, dot }) => ({ text, redPoints: [RedPointId[dot]] }));
  }

  /** Whether the lists have tabs with their names. A single list needs none. */
  set hasNames(hasNames: boolean) {
    this.names.visible = hasNames;
  }

  get chosen(): number {
    return Math.max(0, this.names.selectIndex);
  }

  set chosen(list: number) {
    this.names.selectIndexWithNotify(list);
  }

  show({ packs, tasks, note = '' }: ListContent): void {
    this.packs.visible = !!packs;
    this.tasks.visible = !!tasks;
    this.note.visible = !!note;
    this.note.text = note;
    if (packs) this.packs.packs = packs;
    if (tasks) this.tasks.setData(tasks);
  }
}
