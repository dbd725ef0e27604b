/*
 * Previews the character in another race and leads to the confirmation popup. Choosing a faction
 * picks its first free race, choosing a cell picks a race directly, and both end in `draw`, which
 * rebuilds the preview from the current race, faction and gear set. The price has its own path:
 * `showCost` runs on opening and whenever items change. Nothing is sent to the server here;
 * `confirm` only hands the picked race to the next dialog.
 */
import { AudioManager } from '../../core/audio-manager';
import { ItemIndex } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { getItemName } from '../../items/model/item-rows';
import { getItemsInfo } from '../../items/model/owned-items';
import { priceOf, tellShort } from '../../items/widgets/prices';
import { raceTable, roleLook } from '../../login/roles/tables';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { CostLine } from '../../ui/kit/cost';
import { DialogFrame, Foot } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { Plaque } from '../../ui/kit/showcase/plaque';
import { Theatre } from '../../ui/kit/showcase/theatre';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { UserModelComp } from '../../ui/model/user-model-comp';
import { Tab } from '../../ui/widgets/tab';
import { Home } from './home';
import { RaceCells, skyQualityOf } from './race-cells';
import { canChooseFaction, firstAvailableRace, raceStateOf } from './race-choice';
import { RACE_TOKEN } from './race-token';

const factionNames = ['Accord', 'Clans'] as const;
const { muted } = textColor.vellum;
/** Height and position of the character on foot. His hat stays below the tabs. */
const FIGURE_ON_FOOT = { tall: 196, x: 0 };
/** With a mount the character is smaller, and stands further to the left. */
const FIGURE_BESIDE_MOUNT = { tall: 245, x: -43 };

/** Dialog for changing the character's race: how the character would look, and which racial ability he would have. */
export class RaceChangeDlg extends BaseDialog {
  /**
   * Race on display. It is also the one handed to the confirmation popup, so code that sets it
   * must first make sure that the race is free.
   */
  private curRace = 1;
  private curBuLuo = 0;
  /**
   * Item container whose gear the figure wears in the preview. The tab for the gear set changes
   * it.
   */
  private weidu: number = ItemIndex.bodyEquip2;
  /** Whether no race of the faction can be chosen. */
  private hasNoChoice = false;
  /**
   * Fields are initialised from top to bottom, so the theatre has to stay above the home and the
   * figure, which both take it when they are built.
   */
  private readonly theatre = make(Theatre, { style: { flexGrow: 1, flexBasis: 0 } });
  private readonly home = new Home(this.theatre);
  private readonly roleComp = UserModelComp.create(this.theatre.place);
  private readonly plaque = new Plaque();
  private readonly weiduTab = make(Tab, { name: 'weiduTab', look: 'ink', tabs: ['Dungeon Gear', 'Adventure Gear'] });
  private readonly lbTitle = make(Label, { name: 'lbTitle', look: 'heavy' });
  private readonly lbRaceDesc = make(Label, {
    name: 'lbRaceDesc',
    look: 'caption',
    color: muted,
    align: 'center',
    wrap: true,
  });
  private readonly tabbuluo = make(Tab, { name: 'tabbuluo', look: 'inner', tabs: [...factionNames] });
  private readonly races = make(RaceCells, { onChoose: (race) => this.chooseRace(race) });
  private readonly cost = new Column();
  private readonly btnSure = make(Button, {
    name: 'button_sure',
    text: 'Confirm',
    look: 'primary',
    grow: 1.4,
    onTap: () => this.confirm(),
    onRefuse: () => tellShort({ id: RACE_TOKEN }),
  });

  view = () => (
    <DialogFrame title="Re-Race" onClose={this.onClickCloseBtn} pageStyle={{ gap: 12 }}>
      <Column grow={1}>
        {[this.theatre, this.plaque]}
        <Row justify="center" style={{ position: 'absolute', left: 110, right: 110, top: 14 }}>
          <Column grow={1}>{this.weiduTab}</Column>
        </Row>
      </Column>
      <Column skin="sunk" align="center" justify="center" gap={4} style={{ minHeight: 100, paddingHorizontal: 20 }}>
        {[this.lbTitle, this.lbRaceDesc]}
      </Column>
      {[this.tabbuluo, this.races]}
      <Foot line={this.cost}>
        <Button name="button_cancel" text="Cancel" grow={1} onTap={() => this.cancel()} />
        {this.btnSure}
      </Foot>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    // The keys are 0 and 1, the same indexes that `canChooseFaction` and the tab use. A faction
    // without a race for the character's class gets a message in place of a choice.
    for (const faction of factionNames.keys())
      this.tabbuluo.setToggleEnbale(faction, canChooseFaction(faction), () =>
        MsgManager.showErrorText('\u200B\u200BThis Class Cannot switch Faction!\u200B\u200B'),
      );
    this.tabbuluo.bindSelectHandler((faction) => this.chooseFaction(faction));
    this.weiduTab.bindSelectHandler((index) => {
      // Tab 0 stands for bodyEquip1 and tab 1 for the id after it. `refresh` pairs tab 1 with
      // bodyEquip2, so the two ids must stay consecutive.
      this.weidu = index + ItemIndex.bodyEquip1;
      this.draw();
    });
    this.on.addEvent(EventType.ITEM_CHANGE, () => this.showCost());
  }

  /**
   * The gear tab is set silently, because the faction tab notifies its handler right after and
   * that draws everything once. The gear set must be reset before that, or the drawing would use
   * the one from the last visit.
   */
  override refresh(): void {
    this.weidu = ItemIndex.bodyEquip2;
    this.weiduTab.selectIndexWithoutNotify(1);
    // A class that only the second faction allows starts on tab 1, as tab 0 would have nothing to
    // choose.
    this.tabbuluo.selectIndexWithNotify(canChooseFaction(0) ? 0 : 1);
    this.showCost();
  }

  /**
   * If no race is free, `curRace` keeps its earlier value so that the preview still has something
   * to show. `hasNoChoice` then keeps that race from being marked or confirmed.
   */
  private chooseFaction(faction: number): void {
    this.curBuLuo = faction;
    const free = firstAvailableRace(faction);
    this.hasNoChoice = !free;
    if (free) this.curRace = free;
    this.draw();
  }

  /**
   * Only a free race changes the preview. The current race and closed ones are answered with a
   * message and leave the selection as it was.
   */
  private chooseRace(race: number): void {
    AudioManager.getInstance().playClick();
    const state = raceStateOf(race);
    if (state === 'own') MsgManager.showErrorText('\u200B\u200BAlready This Race!\u200B\u200B');
    else if (state === 'closed')
      MsgManager.showErrorText('\u200B\u200BThis Class Cannot switch to This Race!\u200B\u200B');
    else {
      this.curRace = race;
      this.draw();
    }
  }

  private draw(): void {
    const { curRace, weidu } = this;
    const { vocation } = GlobalData.playerData;
    const people = raceTable.get(curRace);
    // Without a table row for the race, the earlier preview stays as a whole, since nothing has
    // been changed yet.
    if (!people) return;
    // Race ids start at 1, so 0 clears the selection in the row.
    this.races.show(this.curBuLuo, this.hasNoChoice ? 0 : curRace);
    this.lbTitle.text = people.raceGiftTitle;
    this.lbRaceDesc.text = people.raceGift;
    this.theatre.mood = skyQualityOf(curRace);
    Object.assign(this.plaque, { text: LanguageConst.race[curRace], note: LanguageConst.vocation[vocation] });
    // Empty slots become placeholder items instead of being dropped, so that the other pieces keep
    // their positions in the list.
    const worn = getItemsInfo(weidu).map((item) => item ?? { tempId: '' });
    const home = roleLook(curRace, vocation)?.imgbg;
    // A race and class without a background keep the one shown before.
    if (home) this.home.show(home);
    const mountId = GlobalData.playerData.getNetString(NET_ATT.net_mountId);
    // The same figure is reused for each drawing, so height and position are both set again: 245
    // and -43 with a mount id, 196 and 0 without.
    const { tall, x } = mountId ? FIGURE_BESIDE_MOUNT : FIGURE_ON_FOOT;
    this.theatre.tall = tall;
    this.roleComp.node.x = x;
    this.roleComp.showPlayer({
      playerMsg: { race: curRace, vocation, mountId },
      currEquipUse: weidu,
      ...(weidu === ItemIndex.bodyEquip2 ? { cpEquipList: worn } : { equipList: worn }),
    });
  }

  /**
   * Kept apart from `draw` because a change of items affects the price and the button, and needn't
   * rebuild the figure. Holding 0 with 1 needed makes the button inactive; holding exactly 1 is
   * enough.
   */
  private showCost(): void {
    const price = priceOf(RACE_TOKEN, 1);
    this.cost.replaceChildren(<CostLine text={getItemName(RACE_TOKEN)} costs={[price]} />);
    this.btnSure.active = price.have >= price.need;
  }

  private confirm(): void {
    AudioManager.getInstance().playClick();
    // Without a free race, `curRace` is left from an earlier choice, so the popup must not open
    // with it.
    if (!this.hasNoChoice) LayerManager.showDlgById(DialogName.RaceChangeTipDlg, this.curRace);
  }

  private cancel(): void {
    AudioManager.getInstance().playClick();
    this.close();
  }
}
