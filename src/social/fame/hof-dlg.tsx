/*
 * Shows the manager's records by kind and, for the first two kinds, also by class. Choosing a kind
 * picks a class with a reward, and choosing a class draws the list and scrolls it. Kinds without
 * classes go straight to the list. An update of the records only redraws, so it doesn't scroll the
 * list away from where the player is. All rows and seals are read from the manager again at each
 * drawing.
 */
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column } from '../../ui/kit/box';
import { DialogFrame } from '../../ui/kit/frame';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import { EmptyState } from '../../ui/kit/panel';
import { textColor } from '../../ui/kit/theme';
import { turnPage } from '../../ui/kit/turn-page';
import { List } from '../../ui/widgets/list';
import { Tab } from '../../ui/widgets/tab';
import { HofItem } from './hof-item';
import { type FameEntry, HofManager } from './hof-manager';
import { HofTeamItem } from './hof-team-item';
import { initialRowIndex } from './initial-row';
import type { FameRow } from './tables';

const tabNames = ['Role Lv', 'Dungeon', 'Heroic', 'Raid'];
const classIcons: readonly IconName[] = ['warrior', 'mage', 'priest', 'rogue', 'hunter', 'paladin'];
/**
 * Kinds before this one have class tabs and single players in two columns; from here on there are
 * teams and no classes.
 */
const HEROIC_TAB = 2;

/** Dialog of the hall of fame, with the first players of the server to reach each goal. */
export class HofDlg extends BaseDialog<{ cfg?: FameRow }> {
  private readonly manager = HofManager.getInstance();
  private readonly tabs = make(Tab, { name: 'tabs', tabs: tabNames });
  private readonly classes = make(Tab, {
    name: 'classes',
    look: 'inner',
    isDense: true,
    tabs: ['All Classes', ...classIcons.map((icon) => ({ text: '', icon }))],
  });
  private readonly single = new List<HofItem, FameEntry>({
    name: 'records',
    cell: HofItem,
    columns: 2,
    sunk: false,
    gap: 8,
  });
  private readonly teams = new List<HofTeamItem, FameEntry>({ name: 'teams', cell: HofTeamItem, gap: 12 });
  private readonly emptyState = (
    <Column grow={1}>
      <EmptyState icon="trophies" text="No records yet" />
    </Column>
  );
  private touchedAt = 0;

  view = () => (
    <DialogFrame
      title="Fame Hall"
      tabs={this.tabs}
      pageStyle={{ gap: 12, paddingBottom: 18 }}
      onClose={this.onClickCloseBtn}
    >
      {this.classes}
      {this.single}
      {this.teams}
      {this.emptyState}
      <Label
        look="small"
        color={textColor.vellum.muted}
        align="center"
        text="The first on this server to reach a goal get its reward."
      />
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    // Place 0 is "All Classes" and keeps its text. From 1 on, the number of a vocation is also the
    // place of its tab, which the hiding below relies on too.
    for (const [i, name] of LanguageConst.vocation.entries()) if (i) this.classes.getBtnNode(i)!.label = name;
    for (const vocation of GlobalData.hideVocation) this.classes.setTabShowOrHide(vocation, false);
    this.tabs.bindSelectHandler((kind) => this.showAchievementKind(kind));
    this.classes.bindSelectHandler(() => this.showTab());
    this.on.addEvent(EventType.HOF_UPDATE, this.draw, this);
  }

  /** Opens the tab of the given achievement, or the first one with a reward to claim. */
  override refresh({ cfg }: { cfg?: FameRow } = {}): void {
    // Types count from 1 and tabs from 0: a deed with type 2 and job limit 3 opens tab 1, Dungeon,
    // with the third class.
    const { bottomIdx, jobIdx } = cfg
      ? { bottomIdx: cfg.type1 - 1, jobIdx: cfg.jobLimit }
      : this.manager.getSkipTabidx();
    this.tabs.selectIndex = bottomIdx;
    // Comes after the kind, whose handler picks a class itself and would replace this one. A
    // hidden class falls back to "All Classes".
    if (bottomIdx < HEROIC_TAB) this.classes.selectIndex = this.classes.getBtnShowOrHide(jobIdx) ? jobIdx : 0;
  }

  private showAchievementKind(kind: number): void {
    this.classes.visible = kind < HEROIC_TAB;
    // Finds the first visible class with a reward. For false, false, true it is 2. If there is
    // none, -1 becomes 0, "All Classes"; undefined means that this kind has no list by class.
    const first = this.manager.getJobRedList(kind)?.findIndex((isLit, i) => isLit && this.classes.getBtnShowOrHide(i));
    if (first === undefined) this.showTab();
    else this.classes.selectIndex = Math.max(0, first);
  }

  private get list() {
    return this.tabs.selectIndex < HEROIC_TAB ? this.single : this.teams;
  }

  private get rows(): readonly FameEntry[] {
    const { levelId, normalId, heroId, teamId, hofMapData } = this.manager;
    const job = this.classes.selectIndex;
    // The order has to match `tabNames`. The last two kinds ignore the class, whose selection may
    // be left over from another tab. A missing list counts as empty.
    const id = [levelId[job], normalId[job], heroId, teamId][this.tabs.selectIndex];
    return hofMapData.get(id ?? '') ?? [];
  }

  /** Shows the rows of another tab, from the first reward on. */
  private showTab(): void {
    // The list needs its new rows before it can scroll to one of them.
    this.draw();
    this.list.scrollTo(initialRowIndex(this.rows));
    this.touchedAt = turnPage(this.list.node, this.touchedAt);
  }

  private draw(): void {
    const { list, rows, manager, tabs, classes } = this;
    // Without rows both lists are hidden and the empty state takes their place.
    for (const one of [this.single, this.teams]) one.visible = one === list && rows.length > 0;
    this.emptyState.visible = !rows.length;
    list.setData(rows);
    for (const [i, isLit] of manager.hofTabRed.entries()) tabs.setSeal(i, isLit);
    for (const [i, isLit] of manager.getJobRedList(tabs.selectIndex)?.entries() ?? []) classes.setSeal(i, isLit);
  }
}
