/*
 * Shows one boss's chest and turns the state sent by the server into one of three looks. The
 * dialog keeps its rows and calls `init` again for each new list, so `init` has to set everything
 * that depends on the state in both directions, or a row would keep traces of its earlier chest. A
 * tap on the button only sends a request; the look changes with the next `init`.
 */
import { RewardState } from '../../core/constants/codes';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { shake } from '../../ui/kit/animations';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Seal } from '../../ui/kit/seal';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { TipsViewType } from '../../ui/tips/tips-const';
import { TipsManager } from '../../ui/tips/tips-manager';
import { makeBossHead } from '../boss-head';
import { FubenTeamType } from '../rooms/fuben-manager';
import { fubenBossTable } from '../tables';
import type { Chest } from './current-chests';
import { chestModeTexts } from './mode-texts';

const ITEM_WIDTH = 184;
const CHEST_SIZE = 118;
const PORTRAIT_SIZE = 66;
/** Seconds between two shakes of a chest that can be opened. */
const SHAKE_SECONDS = 2;
const { muted, link } = textColor.vellum;
const LOCKED_TINT = '#9A7B52';

/** Chest of one boss in the dialog with all chests: locked, ready to open, or opened. */
export class FubenBoxMonsterItem extends Column {
  private readonly title = make(Label, { look: 'heavy', fit: true });
  private readonly lid = make(Icon, { size: CHEST_SIZE });
  /**
   * Centred over the lid: (118 - 46) / 2 puts it 36 from the left.
   */
  private readonly lock = make(Icon, {
    icon: 'lock',
    size: 46,
    style: { position: 'absolute', left: (CHEST_SIZE - 46) / 2, top: 54 },
  });
  private readonly head = make(Box, { style: { position: 'absolute', left: -34, bottom: -8 } });
  private readonly seal = make(Seal, { right: -8, top: -6 });
  private readonly btnOpen = make(Button, { name: 'btnOpen', text: 'Open', size: 'small', style: { width: 154 } });
  private readonly txtOpened = make(Label, { look: 'heavy', text: 'Opened' });
  private contents: Chest['items'] = [];
  private bossId = '';
  private isFull = false;

  constructor(node?: Node) {
    super(node);
    this.align = 'center';
    this.style = { width: ITEM_WIDTH, gap: 16 };
    // `bossId` is read at the time of the tap, so this handler stays right when the row is given
    // another boss.
    this.btnOpen.onTap = () => sendRequest(this.btnOpen, MsgId.C2S_344, { str: this.bossId });
  }

  view = () => [
    this.title,
    <Box style={{ width: CHEST_SIZE, height: CHEST_SIZE, marginLeft: 22 }}>
      {[this.lid, this.lock, this.head, this.seal]}
    </Box>,
    <Row justify="center" style={{ height: 64 }}>
      {[this.btnOpen, this.txtOpened]}
    </Row>,
  ];

  onLoad(): void {
    // One timer serves the row for as long as it exists. It checks `isFull` each time, so shaking
    // starts and stops with the state.
    this.schedule(() => this.isFull && shake(this.lid.node), SHAKE_SECONDS);
  }

  /** `type`: how the team opens its chests, a `FubenTeamType`. */
  init({ bossId, state, items }: Chest, type: number): void {
    const isLocked = state === RewardState.UNCLAIMED;
    // Any state other than locked or claimable counts as opened.
    const isOpen = !isLocked && state !== RewardState.CLAIMABLE;
    this.isFull = !isLocked && !isOpen;
    this.title.text = fubenBossTable.get(bossId)?.name ?? '';
    this.lid.icon = isOpen ? 'chestOpen' : 'chestClosed';
    this.lid.tint = isLocked ? LOCKED_TINT : '#FFFFFF';
    this.lock.visible = isLocked;
    this.seal.visible = this.isFull;
    this.txtOpened.visible = isOpen;
    this.contents = isOpen ? items : [];
    // Without contents the handler is removed, so an opened chest with no items doesn't show an
    // empty tip. The colour of "Opened" below tells the two cases apart.
    this.onTap = this.contents.length ? () => this.showContents() : undefined;
    this.txtOpened.color = this.contents.length ? link : muted;
    this.btnOpen.visible = !isOpen;
    this.btnOpen.active = this.isFull;
    // Set on each call, as the text depends on the team's mode: in leader mode, defeating this one
    // boss isn't enough.
    this.btnOpen.onRefuse = () =>
      MsgManager.showText(type === FubenTeamType.Team ? chestModeTexts[FubenTeamType.Team] : 'Defeat this boss first.');
    // Has to come before `bossId` is updated, as it compares the old id with the new one. The
    // portrait is rebuilt only for a different boss, and the initial empty id lets the first call
    // create it.
    if (bossId !== this.bossId) this.head.replaceChildren(makeBossHead(bossId, PORTRAIT_SIZE));
    this.bossId = bossId;
  }

  private showContents(): void {
    const { contents: items, lid } = this;
    TipsManager.showTipsDlg({ viewType: TipsViewType.Gift, tipsData: { items }, target: lid.node });
  }
}
