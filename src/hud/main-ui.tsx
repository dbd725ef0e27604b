import { MainQuickCellUI } from '../combat/quick-bar/main-quick-cell-ui';
import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { GlobalData } from '../core/record/global-data';
import { SafeAreaAdapterComp } from '../core/safe-area';
import { make } from '../engine/make';
import { MsgId } from '../net/message-proto';
import { NetClient } from '../net/net-client';
import { BaseDialog } from '../ui/dialogs/base-dialog';
import { DialogName } from '../ui/dialogs/dialog-name';
import { type DialogLayer, LayerManager } from '../ui/dialogs/layer-manager';
import { Column } from '../ui/kit/box';
import { EdgeButton } from '../ui/kit/edge-button';
import { CurrencyStrip } from '../ui/popups/currency-strip';
import { RedPointComp } from '../ui/red-dots/red-point-comp';
import { RedPointId } from '../ui/red-dots/red-point-id';
import { MainScene } from '../world/scene/main-scene';
import { ByHimself } from './by-himself';
import { HostGifts } from './host-gifts';
import { PlayerPlate } from './player-plate';
import { TargetHeadView } from './target/target-head';

/** Of the world: by the plates above and the buttons on both sides. */
const COVERED = { top: 200, left: 90, right: 90 };

const opens = (name: DialogName) => () => LayerManager.showDlgById(name);

/** What lies over the world while the player is in it. */
export class MainUI extends BaseDialog {
  override kind = 'plain' as const;
  override level: DialogLayer = 'Bottom';
  private readonly targetHead = new TargetHeadView();

  view = () => [
    <MainQuickCellUI name="MainQuickCellUI" />,
    <ByHimself />,
    make(SafeAreaAdapterComp, {
      margin: 12,
      style: { position: 'absolute', left: 12, right: 12, justifyContent: 'space-between', alignItems: 'flex-start' },
      children: [
        <Column gap={10} align="flex-start">
          <PlayerPlate />
          <CurrencyStrip />
        </Column>,
        <Column gap={14}>
          <EdgeButton name="openMap" icon="map" text="Map" onTap={opens(DialogName.MapShowDlg)} />
          <EdgeButton name="mainui_setting" icon="settings" text="Settings" onTap={opens(DialogName.SetDlg)}>
            <RedPointComp redPointIdList={[RedPointId.new_customer_service_msg]} />
          </EdgeButton>
          {GlobalData.playerData.gm > 0 && (
            <EdgeButton name="btnGm" icon="forge" text="GM" onTap={opens(DialogName.GmDlg)} />
          )}
          <HostGifts />
        </Column>,
        this.targetHead,
      ],
    }),
  ];

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.VIEW_TARGET_CHANGE, (target) => this.targetHead.refresh(target?.targetId));
  }

  override start(): void {
    MainScene.instance?.cover(COVERED);
    EventCenter.instance.emit(EventType.MAINUI_INIT_FINISH);
    for (const request of [MsgId.C2S_338, MsgId.C2S_1051, MsgId.C2S_1145]) NetClient.sendMsg(request);
  }
}
