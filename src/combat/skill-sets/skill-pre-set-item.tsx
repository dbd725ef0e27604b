/*
 * Draws one skill set as a card and offers the actions that fit it: use, switch, rename, or a look
 * at its talents and skills. `init` stores the row and its position, then `refresh` derives all
 * that is visible from `readSkillSet`. The parts are created once and afterwards only shown,
 * hidden or filled, so the same card can take another row. Requests to the server are left to the
 * imported functions.
 */
import { EventType } from '../../core/events/event-type';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Box, Column, fillParent, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Chip } from '../../ui/kit/chip';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { Medallion } from '../../ui/kit/medallion';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import type { SkillOrderRow } from '../skills/skill-order-table';
import { SetName } from './set-name';
import { SkillPanel } from './skill-panel';
import {
  isCustomSkillSet,
  readSkillSet,
  renameSkillSet,
  type SkillSet,
  switchToSet,
  useRecommendedSet,
} from './skill-sets';
import './skins';

/** Style of the buttons "Use" and "Switch". */
const BUTTON_STYLE = { width: 150 } as const;

/** Card of a skill set, with its skills, its talent page and its buttons. */
export class SkillPreSetItem extends ListRow {
  /** Whether the card shows the set in use, above the list of recommended sets. */
  isCurSet = false;
  private data?: SkillOrderRow;
  private idx = 0;
  /**
   * Result of the last `refresh`. Taps judge the lock by it, so they agree with what the card
   * displays.
   */
  private set?: SkillSet;

  /**
   * A rejected name needs no handling here: `renameSkillSet` emits its event in that case too, and
   * `refresh` then puts the old name back into the box.
   */
  private readonly editBox = make(SetName, { name: 'editBox', onWritten: (name) => renameSkillSet(this.idx, name) });
  private readonly labName = make(Label, { name: 'labName', look: 'heading', fit: true });
  private readonly talent = make(Medallion, { size: 52, ground: 'skillHoly' });
  private readonly labPage = make(Label, { look: 'small', color: textColor.vellum.muted });
  private readonly btnTalent = (
    <Row
      name="btnTalent"
      skin="chip"
      gap={10}
      style={{ height: 60, paddingHorizontal: 8 }}
      onTap={() => this.onTalent()}
    >
      {this.talent}
      {this.labPage}
      <Icon icon="info" size={30} />
    </Row>
  );
  private readonly btnUse = make(Button, {
    name: 'btnUse',
    text: 'Use',
    size: 'small',
    look: 'primary',
    style: BUTTON_STYLE,
    // A recommended set is requested by the id of its row, an own set by its position.
    onTap: (button) => this.data && useRecommendedSet(button, this.data.id),
  });
  private readonly btnSwitch = make(Button, {
    name: 'btnSwitch',
    text: 'Switch',
    size: 'small',
    look: 'primary',
    style: BUTTON_STYLE,
    onTap: (button) => this.isUnlocked && switchToSet(button, this.idx),
  });
  private readonly btnCur = make(Chip, { name: 'btnCur', text: 'In use', green: true });
  private readonly skillPanel = make(SkillPanel, { name: 'skillPanel' });
  private readonly lockLab = make(Label, { name: 'lockLab', look: 'heading' });
  private readonly lockNode = (
    <Row name="lockNode" skin="setMist" justify="center" gap={12} style={fillParent}>
      <Icon icon="lock" size={44} />
      {this.lockLab}
    </Row>
  );

  constructor(node?: Node) {
    super(node);
    this.style = { height: 268, padding: 12, paddingLeft: 18, gap: 14 };
  }

  view = () => [
    <Column grow={1} gap={12} style={{ alignSelf: 'stretch', paddingVertical: 4 }}>
      <Row style={{ height: 60 }}>
        {this.editBox}
        {this.labName}
      </Row>
      <Box>{this.btnTalent}</Box>
      <Row style={{ height: 64, marginTop: 'auto' }}>
        {this.btnUse}
        {this.btnSwitch}
        {this.btnCur}
      </Row>
    </Column>,
    this.skillPanel,
    this.lockNode,
  ];

  override onLoad(): void {
    // The event doesn't say which set was renamed, so each card reads its own name again.
    this.on.addEvent(EventType.PRESET_NAME_CHANGED, this.refresh, this);
  }

  init(row: SkillOrderRow, index: number): void {
    this.data = row;
    this.idx = index;
    this.refresh();
  }

  private refresh(): void {
    // A name event can arrive before the card has been given a row.
    if (!this.data) return;
    const { data, isCurSet } = this;
    const set = readSkillSet(data, this.idx);
    const { name, page, pageName, isOpen, isUsed } = set;
    this.set = set;
    this.name = `set${data.id}`;
    this.own = isUsed;
    // The card of the set in use has a row of type `Custom` as well, but shows its name as plain
    // text.
    const hasInput = isCustomSkillSet(data) && !isCurSet;
    this.editBox.visible = hasInput;
    this.editBox.text = name;
    // A locked set shows its name in the box without the button for editing it.
    this.editBox.btnEdit.visible = isOpen;
    this.labName.visible = !hasInput;
    this.labName.text = name;
    this.talent.visible = page > 0;
    this.talent.src = set.pageIcon;
    this.labPage.text = pageName || 'Skills';
    // At most one of these three is visible: "Use" on a recommended set, "Switch" or "In use" on
    // an own one. The card above the list is of type `Custom` and in use, so it shows none of
    // them.
    this.btnUse.visible = !isCustomSkillSet(data);
    this.btnSwitch.visible = isCustomSkillSet(data) && !isUsed;
    this.btnCur.visible = isUsed && !isCurSet;
    this.skillPanel.slots = set.slots;
    // Only own sets can be locked: at level 11, a set with an `unclock` of 12 is covered and reads
    // "Unlock Lv 12".
    this.lockNode.visible = !isOpen;
    this.lockLab.text = `Unlock Lv ${data.unclock}`;
  }

  private onTalent(): void {
    if (this.isUnlocked)
      LayerManager.showDlgById(DialogName.SkillOrderTalentDlg, { orderData: this.data, idx: this.idx });
  }

  /** Whether the set is unlocked. If not, the player is told so. */
  private get isUnlocked(): boolean {
    // Reading this property can bring up a message, so it belongs in tap handlers; `refresh` uses
    // `isOpen` of the set instead. A card without a set counts as locked.
    const isOpen = this.set?.isOpen ?? false;
    if (!isOpen) MsgManager.showText(LanguageConst.talentTip1);
    return isOpen;
  }
}
