import { GameUtils } from '../../core/game-utils';
import { DateUtils } from '../../core/time/date-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { Button } from '../../ui/kit/button';
import { Label } from '../../ui/kit/label';
import { Seal } from '../../ui/kit/seal';
import { textColor } from '../../ui/kit/theme';
import { ListItem } from '../../ui/widgets/list-item';
import { type FameEntry, FameState, HofManager } from './hof-manager';
import { Niche } from './niche';
import { Prize } from './prize';
import type { RecordHolder } from './record-holder';

const { vellum, ink } = textColor;

/** Date and time with the year, such as "Dec 29, 2026 14:05", as records stay for years. */
const dateWithYear = (ms: number): string =>
  `${DateUtils.formatDay(ms)}, ${DateUtils.formatTime2Date(ms, 'YYYY HH:MM')}`;

/** Niche of an achievement, with the player who was the first to reach it, if there is one. */
export abstract class NicheRow extends ListItem<FameEntry> {
  protected readonly niche = new Niche();
  protected readonly prize = new Prize();
  protected readonly txtDeed = make(Label, { name: 'txtDeed', look: 'heavy', fit: true });
  protected readonly txtName = make(Label, { name: 'txtName', look: 'heading', color: vellum.link, fit: true });
  /** Date of the record, or a text that says there is none yet. */
  protected readonly txtTime = make(Label, { look: 'chip' });
  protected readonly btnClaim = make(Button, {
    name: 'btnClaim',
    text: 'Claim',
    look: 'primary',
    size: 'small',
    style: { marginTop: 6 },
    onTap: (button: Button) => this.claim(button),
  });
  private before?: { id: string; state: number };

  constructor(node?: Node) {
    super(node);
    this.btnClaim.children = make(Seal, { count: 0 });
  }

  /** Shows the players of a record. `isNew`: the record was set while the list was open. */
  protected abstract showRecordHolders(fame: FameEntry, isNew: boolean): void;

  protected override updateByDataSource(): void {
    const { dataSource: fame, before } = this;
    if (!fame) return;
    const { id, info, dec } = fame;
    const { state } = info;
    const was = before?.id === id ? before.state : undefined;
    this.before = { id, state };
    const isDone = state !== FameState.Open;
    this.niche.isLit = isDone;
    this.txtDeed.text = dec;
    this.txtDeed.color = isDone ? vellum.text : ink.text;
    this.txtTime.text = isDone ? dateWithYear(info.time) : 'uncompleted';
    this.txtTime.color = isDone ? vellum.muted : ink.muted;
    this.txtTime.visible = state !== FameState.Claimable;
    this.btnClaim.visible = state === FameState.Claimable;
    this.showRecordHolders(fame, isDone && was === FameState.Open);
    this.prize.show(fame);
    if (state === FameState.Claimed && was === FameState.Claimable) this.prize.animateClaim(fame);
  }

  /** Shows the name of the front player. While he can claim his reward, the button is there instead. */
  protected showPlayerName(player: RecordHolder | undefined): void {
    this.txtName.text = GameUtils.getRealName(player?.playerMsg?.name ?? '');
    this.txtName.visible = !!player && this.dataSource!.info.state !== FameState.Claimable;
  }

  private claim(button: Button): void {
    const { info } = this.dataSource!;
    sendRequest(button, MsgId.C2S_622, { str: info.id }, () => {
      info.state = FameState.Claimed;
      HofManager.getInstance().updateHofData(0, info);
    });
  }
}
