/*
 * Draws the player's talent pages: tabs on top, the talents of one page in the middle, and a foot
 * with points, reset price and lock text below. `shown` holds the page on view, which can differ
 * from the page in use that `TalentManager` reports. Picking a tab sets `shown` and rebuilds the
 * middle part; game events later redraw either the tabs and foot alone or everything. When another
 * page comes into use, an animation plays first, and the page is rebuilt when it ends.
 */
import { skillPicture } from '../../combat/quick-bar/skill-on-bar';
import { MsgType } from '../../core/constants/const';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { make } from '../../engine/make';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column } from '../../ui/kit/box';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { type MovingSkill, PageFoot } from './page-foot';
import { pageSkills } from './page-skills';
import { PageTabs } from './page-tabs';
import { activateTalentPage, resetPriceOf, resetTalentPage } from './requests';
import { TalentManager } from './talent-manager';
import { pageIcon, pageName, pagesOf } from './talents';
import { PAGE_CHANGE_SECONDS, UseAnim } from './use-anim';

/** Value of `openLv` for a page that never opens. */
const NEVER_OPENS_LEVEL = 999;

/** Talent page of the role screen: the player's three pages of talents, of which one is in use. */
export class VocationTalentView extends BaseView {
  private readonly talentTab = make(PageTabs, { name: 'talentTab' });
  private readonly content = make(Column, { grow: 1 });
  private readonly foot = make(PageFoot, { style: { marginTop: 12 } });
  private readonly useAnim = make(UseAnim, { name: 'useAnim', onEnd: () => this.showPage() });
  /**
   * Number of a page, not of a tab: the tabs stand in the order of `pagesOf().sort`.
   */
  private shown = 1;

  view = () => {
    this.style = { flexGrow: 1, flexDirection: 'column', gap: 12 };
    return [this.talentTab, this.content, this.foot, this.useAnim];
  };

  override onLoad(): void {
    this.talentTab.onSelect = (tab) => {
      // If `sort` were [2, 1, 3], tab 0 would show page 2. A tab without an entry falls back to
      // page 1.
      this.shown = pagesOf().sort[tab] ?? 1;
      this.showPage();
    };
    this.foot.useBtn.onTap = (button) => activateTalentPage(button, this.shown);
    const { resetBtn } = this.foot;
    resetBtn.onTap = resetBtn.onRefuse = () => resetTalentPage(resetBtn, this.shown);
    drawnBy(this, () => this.draw(), { on: [EventType.VOCATION_TALENT_UPGRADE, EventType.VOCATION_TALENT_RESET] });
    // `showPage` ends with `draw`, so this renews the sub view as well as the tabs and foot. The
    // level counts because the lock text depends on it.
    drawnBy(this, () => this.showPage(), {
      on: [EventType.VOCATION_TALENT_POINT_CHANGED],
      attributes: [NET_ATT.net_lv],
    });
    // While the view is hidden, the event must not block the player's taps for an animation that
    // nobody sees.
    this.on.addEvent(EventType.VOCATION_TALENT_USE, () => this.node.isShown && this.playPageChange());
    this.on.addEvent(EventType.VOCATION_TALENT_RESET, () => {
      if (this.node.isShown)
        MsgManager.showMsg('Talents Reset successfully!', MsgType.MOUSE_POS, null, textColor.ink.good);
    });
  }

  /** Opens the page in use, or the first one if there is none. */
  override refresh(): void {
    this.useAnim.visible = false;
    // `indexOf` gives -1 if the page in use is not in the list, and `Math.max` turns that into the
    // first tab.
    this.talentTab.select(Math.max(0, pagesOf().sort.indexOf(TalentManager.getInstance().currentTalentIndex)));
  }

  private showPage(): void {
    const manager = TalentManager.getInstance();
    this.showSubView(DialogName.VocationTalentSubView, this.content, 0, {
      talentIndex: this.shown,
      talentList: manager.getTalentModelFromAscription(this.shown),
      onlyShow: this.shown !== manager.currentTalentIndex,
    });
    this.draw();
  }

  private draw(): void {
    const { shown } = this;
    const manager = TalentManager.getInstance();
    const { vocation, level } = GlobalData.playerData;
    const { sort, openLv } = pagesOf();
    const inUse = manager.currentTalentIndex;
    this.talentTab.show(
      sort.map((page, tab) => ({
        name: pageName(page),
        emblem: pageIcon(vocation, page),
        spent: manager.getTalentPointFromAscription(page),
        isUsed: page === inUse,
        isHidden: openLv[tab] === NEVER_OPENS_LEVEL,
      })),
    );
    const spent = manager.getTalentPointFromAscription(shown);
    // `openLv` runs parallel to `sort`, so the page's position is looked up first. An opening
    // level of 40 locks the page for a player of level 39, but not of level 40. A page without an
    // entry counts as open.
    const opens = openLv[sort.indexOf(shown)] ?? 0;
    // Points spent on other pages are not subtracted: with 30 points in all and 12 spent here, 18
    // are left.
    this.foot.show(shown === inUse, {
      spent,
      left: manager.getAllTalentPNum() - spent,
      resetPrice: resetPriceOf(shown),
      goes: skillOfPage(inUse),
      comes: skillOfPage(shown),
      locked: opens > level ? `Lv ${opens} to unlock 2nd talent page` : '',
    });
  }

  /** Plays the change to another page. Taps are blocked meanwhile. */
  private playPageChange(): void {
    LayerManager.showDlgById(DialogName.CommonTimerBlockDlg, PAGE_CHANGE_SECONDS);
    this.useAnim.play();
  }
}

/** Skill that the player has, or would have, while the page is in use. */
function skillOfPage(page: number): MovingSkill | undefined {
  // The total of points decides, not those spent on the page. With thresholds of 10 and 20, a
  // player with 15 points gets the first skill; below 10 the result is `undefined`.
  const points = TalentManager.getInstance().getAllTalentPNum();
  const [first] = pageSkills(page).filter(({ needPoint }) => points >= needPoint);
  return first && { ...skillPicture(first.skill), name: first.skill.model.name };
}
