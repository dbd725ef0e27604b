/*
 * Shows the bonfire's level, its experience and the skills of the selected tab, and lets the
 * player upgrade it. Events, server messages and tab changes all lead to `draw`, which reads the
 * player's record afresh. An upgrade takes two steps: the tap stores a copy of the record and
 * sends the request, and the later `BONFIRE_UP` event plays the effects and opens a dialog that
 * compares the copy with the new state. The fire itself is set apart from `draw`, when the dialog
 * refreshes or an upgrade arrives.
 */
import { EventType } from '../../core/events/event-type';
import { HtmlUtils } from '../../core/html-utils';
import { GlobalData } from '../../core/record/global-data';
import type { Bonfire } from '../../core/record/login-records';
import { StringUtils } from '../../core/string-utils';
import { ConfigManager } from '../../core/tables/config-manager';
import { getCurBonFireExp } from '../../core/tables/queries/character';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { ProgressBar } from '../../ui/kit/bar';
import { Column, fillParent, Row } from '../../ui/kit/box';
import { Flash, Sparks } from '../../ui/kit/burst';
import { Button } from '../../ui/kit/button';
import { DialogFrame, Foot } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { RedPointComp } from '../../ui/red-dots/red-point-comp';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { List } from '../../ui/widgets/list';
import { Tab } from '../../ui/widgets/tab';
import { BarBurst } from '../widgets/bar-burst';
import { BonFireSkillItem } from './bon-fire-skill-item';
import type { BonfireChange } from './bonfire-manager';
import { skillsOf } from './bonfire-skills';
import { BASIC_SKILL_TYPE, type BonfireLevelRow, SPECIAL_SKILL_TYPE } from './bonfire-tables';
import { Camp } from './fire/camp';

const GREEN = '#2EEF15';
const RED = '#FF5A75';
/**
 * In the order of the tabs, because `draw` picks the type by the selected index: 0 gives the basic
 * skills, 1 the special ones.
 */
const bonfireSkillTypes = [BASIC_SKILL_TYPE, SPECIAL_SKILL_TYPE];

/** Dialog of the bonfire, which all characters of the account share: its level, and the skills that it gives them. */
export class BonFireDlg extends BaseDialog {
  /**
   * The bonfire as it was when the upgrade was requested. It is set only between the request and
   * the next upgrade event.
   */
  private dataBefore?: Bonfire;
  private readonly txtLevel = make(Label, { name: 'level', look: 'heading', color: textColor.ink.gold });
  private readonly flash = make(Flash, { style: fillParent });
  private readonly sparks = make(Sparks, { style: fillParent });
  private readonly camp = make(Camp, {
    style: { justifyContent: 'flex-end', alignItems: 'center' },
    over: [
      this.flash,
      <Row skin="tooltip" justify="center" style={{ height: 48, minWidth: 132, marginBottom: -14 }}>
        {this.txtLevel}
      </Row>,
      this.sparks,
    ],
  });
  private readonly bar = make(ProgressBar, { name: 'bar', kind: 'progress', style: { height: 30 } });
  private readonly burst = new BarBurst();
  private readonly txtExp = make(RichText, { name: 'exp', look: 'bar', ground: 'map' });
  private readonly txtUnit = make(Label, { look: 'bar', color: '#FFFFFF', text: 'EXP' });
  private readonly tab = make(Tab, {
    look: 'inner',
    tabs: ['Basic', { text: 'Special', redPoints: [RedPointId.bonfireStrength] }],
  });
  private readonly list = new List({
    name: 'list',
    cell: BonFireSkillItem,
    columns: 2,
    sunk: false,
    style: { flexGrow: 0, flexBasis: 384 },
  });
  private readonly hint = make(RichText, { look: 'small', align: 'center', style: { width: 500 } });
  private readonly btnUpgrade = make(Button, {
    name: 'btnUpgrade',
    text: 'Upgrade',
    look: 'primary',
    grow: 1,
    onTap: () => this.requestUpgrade(),
    // Belongs to the inactive state that `showLevel` gives the button when the level's row asks
    // for no more experience.
    onRefuse: () => MsgManager.showText('Your bonfire has reached its highest level'),
    children: make(RedPointComp, { redPointIdList: [RedPointId.bonfire] }),
  });

  view = () => (
    <DialogFrame title="Bonfire" onClose={this.onClickCloseBtn} onRules={() => this.onRuleBtnEvent('gouhuo')}>
      {this.camp}
      <Row justify="center" style={{ marginTop: 26, marginBottom: 18 }}>
        <Column grow={1}>{this.bar}</Column>
        <Row justify="center" gap={12} style={fillParent}>
          {[this.txtUnit, this.txtExp]}
        </Row>
        {this.burst}
      </Row>
      {[this.tab, <Column style={{ height: 12 }} />, this.list]}
      <Foot
        line={
          <Column gap={6} align="center" style={{ marginBottom: 8 }}>
            <Label look="small" color={textColor.vellum.muted} text="Bonfire bonuses shared across server Roles" />
            {this.hint}
          </Column>
        }
      >
        {this.btnUpgrade}
      </Foot>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    const { BONFIRE_UP_TESHU, TASK_ADD_ACCEPT, TASK_ADD } = EventType;
    const { S2C_4, S2C_572, S2C_573, S2C_574 } = MsgId;
    // The tab shares this function with the events and messages, so a change of tab also goes
    // through `draw`.
    const redraw = drawnBy(this, () => this.draw(), {
      on: [BONFIRE_UP_TESHU, TASK_ADD_ACCEPT, TASK_ADD, S2C_4, S2C_572, S2C_573, S2C_574],
    });
    this.tab.bindSelectHandler(redraw);
    this.on.addEvent(EventType.BONFIRE_UP, () => this.playUpgradeEffects());
    const perTen = ConfigManager.getConstantVal('fireExp') ?? '';
    this.hint.text = StringUtils.formatStr(LanguageConst.bonfireTxt, perTen);
  }

  override refresh(): void {
    // No notification is needed, since `draw` runs at the end of this method and fills the list
    // for the first tab.
    this.tab.selectIndexWithoutNotify(0);
    // Level 1 stands in while there is no bonfire data. `draw` leaves the fire alone, so a redraw
    // for some other event doesn't change it.
    this.camp.fire.level = GlobalData.playerData.bonfireData?.gouhuoLv ?? 1;
    this.draw();
  }

  private draw(): void {
    const { bonfireData } = GlobalData.playerData;
    if (bonfireData) this.showLevel(bonfireData);
    // The list is filled even without bonfire data; an index without a type falls back to the
    // basic skills.
    this.list.setData(skillsOf(bonfireSkillTypes[this.tab.selectIndex] ?? BASIC_SKILL_TYPE));
  }

  private showLevel({ gouhuoLv, gouHuoExp }: Bonfire): void {
    this.txtLevel.text = `lv.${gouhuoLv}`;
    const row = getCurBonFireExp<BonfireLevelRow>(gouhuoLv);
    // Without a row for this level only the level text changes; bar, button and experience stay as
    // they were.
    if (!row) return;
    const { exper } = row;
    // An `exper` of 0 marks the highest level: the bar is full, the button inactive, and the text
    // reads `Max Lv` without a unit. Otherwise 30 of 120 fills a quarter of the bar, and the 30 is
    // red until it reaches 120.
    this.bar.part = exper ? gouHuoExp / exper : 1;
    this.btnUpgrade.active = exper > 0;
    const isEnough = gouHuoExp >= exper;
    const text = exper ? `${HtmlUtils.addColor(gouHuoExp, isEnough ? GREEN : RED)}/${exper}` : 'Max Lv';
    this.txtExp.text = HtmlUtils.addOutline(text);
    this.txtUnit.visible = exper > 0;
  }

  private requestUpgrade(): void {
    // Has to be a deep copy taken before the request goes out: a mere reference would show the new
    // values if the record is updated in place.
    this.dataBefore = structuredClone(GlobalData.playerData.bonfireData);
    sendRequest(this.btnUpgrade, MsgId.C2S_571, {});
  }

  private playUpgradeEffects(): void {
    const { bonfireData } = GlobalData.playerData;
    const { dataBefore: before } = this;
    // Cleared at once, so that each copy serves one upgrade and a later event can't be compared
    // with an outdated state.
    this.dataBefore = undefined;
    if (bonfireData) this.camp.fire.flareUp(bonfireData.gouhuoLv);
    this.draw();
    // The fire and the texts follow any upgrade. The bursts and the comparison need a state from
    // before, which exists only if the upgrade was requested in this dialog.
    if (!before || !bonfireData) return;
    this.flash.play();
    this.burst.play();
    this.sparks.play();
    // The new state is copied too, so the comparison keeps its numbers if the record changes while
    // that dialog is open.
    const change: BonfireChange = { beforeData: before, afterData: structuredClone(bonfireData) };
    LayerManager.showDlgById(DialogName.BonFireUpdateDlgUI, change);
  }
}
