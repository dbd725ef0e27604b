/*
 * Switches between the pages for avatars, titles and outfits below one shared row of tabs.
 * Selecting a tab leads to `showPage`, which opens the view of that index and hands it the common
 * header and the button for changing race. What is visible depends on the platform's review mode
 * and on opened features, and is updated on each refresh and when a feature opens.
 */
import { AudioManager } from '../../core/audio-manager';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { make } from '../../engine/make';
import { PlatformManager } from '../../login/platform/platform-manager';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { EdgeButton } from '../../ui/kit/edge-button';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { Tab } from '../../ui/widgets/tab';
import { zoneTable } from '../../world/maps/map-tables';
import type { LookView } from './look-view';
import '../icons';

/** Pages in the order of `WaiGuanType`. */
const looksPages = [
  {
    text: 'Avatars',
    hint: 'Unlocked avatar bonus auto-activate\u2002·\u2002even while you use another',
    view: DialogName.TouXiangView,
    redPoints: [RedPointId.touxiang],
  },
  {
    text: 'Titles',
    hint: 'Unlocked Title bonus auto-activate\u2002·\u2002even while you use another',
    view: DialogName.ChengHaoView,
    redPoints: [RedPointId.chenghao],
  },
  {
    text: 'Outfits',
    hint: 'Unlocked skin bonus auto-activate\u2002·\u2002+20% base stats per star',
    view: DialogName.SkinView,
    redPoints: [RedPointId.pifu],
  },
] as const;
/**
 * Index in `looksPages`, so it must change along with the order there.
 */
const OUTFITS_PAGE = 2;

export interface LooksParams {
  subtab?: number;
}

/** Page with the player's avatars, titles and outfits. */
export class GeXingHuaView extends BaseView<LooksParams | number | string | undefined> {
  /** Whether the page has a button for changing the race. */
  canChangeRace = true;
  private readonly tab = make(Tab, { name: 'ToggleGroup', look: 'inner', tabs: looksPages });
  private readonly hint = make(Label, { look: 'small', color: textColor.vellum.muted });
  private readonly header = make(Column, { gap: 4, children: [this.tab, <Row justify="center">{this.hint}</Row>] });
  private readonly nodeChangeRace = make(Column, {
    children: <EdgeButton icon="people" text="Re-Race" onTap={() => this.changeRace()} />,
  });
  private readonly subNode = make(Column, { name: 'subNode', grow: 1 });

  view = () => this.subNode;

  override onLoad(): void {
    this.tab.bindSelectHandler((index) => {
      // Hiding the tab isn't enough, since `refresh` can still ask for this page by its index. In
      // review mode the first page is selected instead.
      if (index === OUTFITS_PAGE && PlatformManager.platformReview) this.tab.selectIndexWithNotify(0);
      else this.showPage(index);
    });
    this.on.addEvent(EventType.SYSTEM_OPEN, this.updateLocks, this);
  }

  override refresh(params?: LooksParams | number | string): void {
    this.updateLocks();
    // Only an object can choose a page: `{ subtab: 2 }` asks for the outfits, while a plain 2, a
    // string or nothing opens the avatars.
    this.tab.selectIndexWithNotify((typeof params === 'object' && params.subtab) || 0);
  }

  private updateLocks(): void {
    const { platformReview } = PlatformManager;
    // The feature must be open and its dialog registered, or the button would lead nowhere.
    const isOpen = services.isOpenById('so_zhuanzhongzu') && !!dialogs.get(DialogName.RaceChangeDlg);
    this.tab.setTabShowOrHide(OUTFITS_PAGE, !platformReview);
    this.nodeChangeRace.visible = this.canChangeRace && isOpen && !platformReview;
  }

  private showPage(index: number): void {
    const { view, hint } = looksPages[index]!;
    this.hint.text = hint;
    const page = this.showSubView(view, this.subNode, 1, index) as LookView | undefined;
    // Without a view, the header and the button stay where they were.
    if (!page) return;
    // There is a single header and a single button, so they move to whichever page is shown.
    page.header.children = this.header;
    page.corner.children = this.nodeChangeRace;
  }

  private changeRace(): void {
    AudioManager.getInstance().playClick();
    // The current map's row decides. A map without a row, or without this mark, gets the message
    // instead of the dialog.
    if (zoneTable.get(GlobalData.playerData.curMapId)?.zhuanZhongZu) LayerManager.showDlgById(DialogName.RaceChangeDlg);
    else MsgManager.showText('\u200B\u200BRace Change Allowed Only in Open World Maps\u200B\u200B');
  }
}
