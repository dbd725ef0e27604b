/*
 * Shows the best floor of the season on a track of chests and claims a chest on request.
 * `requestChests` asks the server, the answer is stored in `Realm`, and `draw` reads the floor and
 * the chest states from there. A successful claim requests the chests again, so the track gets its
 * new state by the same path.
 */
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { sendRequest, unboundSender } from '../../net/send-request';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { PopManager } from '../../ui/popups/pop-manager';
import { ChestTrack, type TrackedChest } from '../../ui/rewards/chest-track';
import { sumRewards } from '../../ui/rewards/reward-entry';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { Realm } from './realm';
import { realmChestTable } from './tables';

const { muted, link } = textColor.vellum;

/** Panel on the page of the great realm, with the best floor of the season and the chests that it opens. */
export class MiJingChengJiuView extends Column {
  /** Chests of the season. A chest that the server has left out once doesn't come back. */
  private rows = [...realmChestTable.all()].sort((a, b) => a.conditionPara - b.conditionPara);
  /**
   * Passed on to the track, to tell the first drawing after the page was opened from later
   * updates.
   */
  private isNew = true;
  private readonly track = make(ChestTrack, {
    name: 'pro_floor',
    kind: 'energy',
    onClaim: (chest) => this.claim(chest),
  });

  constructor(node?: Node) {
    super(node);
    this.skin = 'sunk';
    this.style = { paddingHorizontal: 16, paddingTop: 8, paddingBottom: 6 };
  }

  view = () => [
    <Row gap={12} style={{ height: 40 }}>
      <Label look="heavy" text="M+ rewards" />
      <Label
        look="small"
        color={muted}
        text="Clear corresponding floors to earn reward"
        fit
        style={{ flexGrow: 1, flexBasis: 0 }}
      />
      <Row
        name="btnRecords"
        gap={6}
        style={{ height: 56, marginVertical: -8, paddingLeft: 12 }}
        onTap={() => LayerManager.instance?.showOrHideDlg(DialogName.FubenMJChengJiuDlg)}
      >
        <Label look="small" color={link} text="Records" />
        <SkinPicture skin="arrow" />
      </Row>
    </Row>,
    this.track,
  ];

  onLoad(): void {
    drawnBy(this, () => this.draw(), { on: [MsgId.S2C_801] });
    // Draws at once from what `Realm` holds, without waiting for the next message.
    this.draw();
  }

  /** Requests the chests anew, as the player has opened the page. */
  requestChests(): void {
    this.isNew = true;
    NetClient.sendMsg(MsgId.C2S_801);
  }

  private draw(): void {
    const realm = Realm.getInstance();
    // Filters only when the server's chests are there. Before that `chestState` gives `undefined`
    // for each id, and the filter would empty `rows` for good.
    if (realm.hasChests) this.rows = this.rows.filter(({ id }) => realm.chestState(id));
    const chests = this.rows.map(({ id, conditionPara: need, rewards: awards }) => ({
      id,
      need,
      awards,
      state: realm.chestState(id) ?? 'open',
    }));
    this.track.show(realm.bestFloor, chests, this.isNew);
    // Stays true while the server's chests are still awaited, so that the first drawing with their
    // real states counts as new too.
    this.isNew = !realm.hasChests;
  }

  private claim({ id, awards }: TrackedChest): void {
    // The panel adds up the awards that came with the tapped chest and takes nothing from the
    // answer. Both steps wait for that answer, so no reward is shown beforehand.
    sendRequest(unboundSender, MsgId.C2S_802, { str: `${id}` }, () => {
      NetClient.sendMsg(MsgId.C2S_801);
      PopManager.showRewardPanel(sumRewards(awards));
    });
  }
}
