/*
 * Lets the player take over the recharge amount of one old server, or start without it. The reply
 * to `refresh` is grouped by server into `groupedMap`, which fills the list, and the selected
 * index is later turned back into a server id by the order of that map. Both buttons ask for
 * confirmation, send their request, and close this dialog together with the one below it when the
 * reply is there. After inheriting, the state of the event is fetched as well, to start it and
 * open its dialog.
 */
import { EventCenter } from '../../../../core/events/event-center';
import { EventType } from '../../../../core/events/event-type';
import { MyUtils, withCommas } from '../../../../core/my-utils';
import { make } from '../../../../engine/make';
import { MsgId } from '../../../../net/message-proto';
import { NetClient } from '../../../../net/net-client';
import { queryServer } from '../../../../net/query-server';
import { sendRequest } from '../../../../net/send-request';
import { BaseDialog } from '../../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../../ui/dialogs/layer-manager';
import { Column, Row } from '../../../../ui/kit/box';
import { Button } from '../../../../ui/kit/button';
import { DialogFrame, Foot } from '../../../../ui/kit/frame';
import { Head } from '../../../../ui/kit/head';
import { Icon } from '../../../../ui/kit/icon';
import { Label } from '../../../../ui/kit/label';
import { ListRow } from '../../../../ui/kit/list-row';
import { EmptyState, Panel } from '../../../../ui/kit/panel';
import { textColor } from '../../../../ui/kit/theme';
import { MsgManager } from '../../../../ui/messages/msg-manager';
import { List } from '../../../../ui/widgets/list';
import { ReturnActivityManager, ReturnEventType } from '../return-activity-manager';
import { groupByServer, type OldServer, personOf, serverNameOf } from './old-servers';

const { muted, link } = textColor.vellum;

export const FRESH_START_QUESTION =
  'Confirm starting fresh without inheriting old server recharge?<br/>You get no refund, and can’t choose again.';

/** Row of a server, with the player's strongest character there. */
class OldServerRow extends ListRow<OldServer> {
  private readonly head = make(Head, { size: 80 });
  private readonly server = make(Label, { name: 'severLabel', look: 'heading', color: link });
  private readonly tick = make(Icon, { icon: 'tick', size: 32, outline: 0, visible: false });
  private readonly count = make(Label, { look: 'heavy' });
  private readonly level = make(Label, { look: 'caption', color: muted });
  private readonly power = make(Label, { name: 'strengthValue', look: 'heavy' });
  private readonly paid = make(Label, { look: 'heading' });

  view = () => {
    this.style = { height: 150 };
    return [
      <Row skin="checkbox" justify="center" style={{ width: 40, height: 40 }}>
        {this.tick}
      </Row>,
      this.head,
      <Column grow={1} gap={8}>
        {this.server}
        <Row gap={14}>
          {this.level}
          <Row gap={4}>{[<Icon icon="power" size={28} />, this.power]}</Row>
        </Row>
      </Column>,
      <Column align="flex-end" gap={2}>
        {[<Label look="small" color={muted} text="Recharge Amount" />, this.paid]}
      </Column>,
      <Column align="center" gap={8}>
        <Label look="small" color={muted} text="Characters" />
        <Row
          name="pubbtn"
          skin="secondarySmall"
          justify="center"
          gap={4}
          style={{ width: 84, height: 60, paddingBottom: 4 }}
          onTap={() => LayerManager.showDlgById(DialogName.ReturnActivityGuildRoleDlg, this.dataSource?.[1])}
        >
          {[<Icon icon="friends" size={34} />, this.count]}
        </Row>
      </Column>,
    ];
  };

  /**
   * The box around the tick is always visible, and the tick alone shows the selection.
   */
  override set selected(isSelected: boolean) {
    super.selected = isSelected;
    this.tick.visible = isSelected;
  }

  protected override updateByDataSource(): void {
    if (!this.dataSource) return;
    const [serId, players] = this.dataSource;
    // There is at least one character, because `groupByServer` creates a server only for a
    // character it has found. It also sorts them by falling `zhanli`: of 500 and 900, the one with
    // 900 stands for the server.
    const best = players[0]!;
    this.name = `home${serId}`;
    this.head.show(personOf(best));
    this.server.text = `${serverNameOf(serId)} Server`;
    // Taken from the record of the strongest character, not from the length of the list.
    this.count.text = `${best.count}`;
    this.level.text = `Lv ${best.lv}`;
    this.power.text = MyUtils.formatNum2(best.zhanli);
    // The amount also comes from this one record and is not summed over the characters. The
    // singular is for exactly 1, so 0 reads "0 Dollars".
    this.paid.text = `${withCommas(best.qian)} ${best.qian === 1 ? 'Dollar' : 'Dollars'}`;
  }
}

/** Says what a button brings. */
const ChoiceLine = ({ name, text }: { name: string; text: string }) => (
  <Row gap={16} align="flex-start">
    <Label look="heavy" text={`${name}:`} style={{ width: 136 }} />
    <Label look="caption" text={text} wrap style={{ flexGrow: 1, flexBasis: 0 }} />
  </Row>
);

/** Dialog with the player's old servers. The player can take over the amount that was paid on one of them. */
export class ReturnActivitySelectSeverDlg extends BaseDialog {
  override staysOnMapChange = true;
  private readonly manager = ReturnActivityManager.getInstance();
  /**
   * Empty until the first reply, so that no server id can be found before there are rows.
   */
  private groupedMap: ReturnType<typeof groupByServer> = new Map();
  private readonly list = new List<OldServerRow, OldServer>({ cell: OldServerRow, selectedMode: 'one' });
  private readonly btnHeritage = make(Button, {
    name: 'btnHeritage',
    text: 'Heritage',
    look: 'primary',
    grow: 1.4,
    active: false,
    // Tells the player what is missing, as the button stays inactive until a server is selected.
    onRefuse: () => MsgManager.showErrorText('Select Character to Inherit'),
    onTap: (button) => this.inheritPayments(button),
  });
  private readonly empty = <EmptyState icon="friends" text="You have no characters on other servers" />;

  view = () => (
    <DialogFrame title="Select Server" onClose={this.onClickCloseBtn} pageStyle={{ gap: 16, paddingTop: 24 }}>
      <Label color={muted} align="center" text="Select a server to inherit recharge amount for rebates." wrap />
      {[this.list, this.empty]}
      <Panel style={{ gap: 10 }}>
        <ChoiceLine
          name="Heritage"
          text="What you spend here comes back as Origin Crystals, up to the amount you spent on the selected server."
        />
        <ChoiceLine name="Not Inherit" text="You start afresh, without this refund." />
        <Label look="caption" color={muted} align="center" text="You can only choose once." />
      </Panel>
      <Foot>
        <Button
          name="btnNotInherit"
          text="Not Inherit"
          grow={1}
          onTap={(button) => this.startWithoutHeritage(button)}
        />
        {this.btnHeritage}
      </Foot>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    // Hidden until a reply proves that there are no servers. Otherwise the text would show while
    // the list is still loading.
    this.empty.visible = false;
    this.list.selectedCallBack = (_row, index) => {
      // The first row has index 0, so the test must include it. A negative index means that
      // nothing is selected.
      this.btnHeritage.active = index >= 0;
    };
    // Asks again after a reconnect, as a reply may have been lost with the old connection.
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.refresh());
  }

  override refresh(): void {
    queryServer(this, MsgId.C2S_1346, undefined, ({ oldPlayerInfo }) => {
      this.groupedMap = groupByServer(oldPlayerInfo);
      // Spreading the map gives pairs of server id and characters, which is the shape of a row's
      // data. The rows must keep the order of the map, because `inheritPayments` looks up the id
      // by position.
      this.list.setData([...this.groupedMap]);
      this.empty.visible = !this.groupedMap.size;
    });
  }

  private inheritPayments(button: Button): void {
    // A map keeps the order of insertion, so the index of the row finds its key. With the servers
    // "1_17" and "1_4", index 1 gives "1_4". An index without a row gives undefined, and nothing
    // is sent.
    const str = [...this.groupedMap.keys()][this.list.selectedId];
    if (str === undefined) return;
    // The id is read before the question appears, so the request names the server that was
    // selected at the tap, even if the list is filled again in the meantime.
    this.manager.showPop("Confirm inheriting this server's recharge amount?", () =>
      sendRequest(button, MsgId.C2S_1347, { str }, () => {
        this.closeDialogs();
        // The reply to the inheritance isn't read, so the values that `startEvent` needs are
        // fetched with a second message.
        NetClient.sendMsgCallBack(MsgId.C2S_1331, null, (state, code) => {
          // Without a state there is nothing to start, so neither the event's dialog nor
          // OPEN_HG_ACT follows.
          if (code !== 0 || !state) return;
          // Comes first, so that the event has been started when its dialog opens and the
          // listeners of OPEN_HG_ACT run.
          this.manager.startEvent(state.intValue, state.strValue, state.strValue2);
          LayerManager.showDlgById(DialogName.ReturnActivityDlg, ReturnEventType.HERITAGE);
          EventCenter.instance.emit(EventType.OPEN_HG_ACT);
        });
      }),
    );
  }

  private startWithoutHeritage(button: Button): void {
    // Works without a selected server, since the request carries no id. No event is started
    // afterwards; OPEN_GUIDE_VIEW is emitted instead.
    this.manager.showPop(FRESH_START_QUESTION, () =>
      sendRequest(button, MsgId.C2S_1348, {}, () => {
        this.closeDialogs();
        EventCenter.instance.emit(EventType.OPEN_GUIDE_VIEW);
      }),
    );
  }

  private closeDialogs(): void {
    // The dialog with the two roads is still open below when the player came from there, and has
    // no close button of its own, so it is closed here too.
    LayerManager.instance?.closeDlg(DialogName.ReturnActivitySelectDlg);
    this.close();
  }
}
