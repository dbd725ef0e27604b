/*
 * Triggers messages of many kinds from buttons: toasts, gains, broadcasts and texts at fixed
 * places or at the pointer. Most buttons call the message manager directly. Gains take another
 * way, as they change the player's attributes and leave it to the attribute manager to react. One
 * extra button counts its own touches, which shows whether they get through while toasts are on
 * the screen.
 */
import { COLOR_CONST } from '../../src/core/constants/colours';
import { MsgType } from '../../src/core/constants/const';
import { GlobalData } from '../../src/core/record/global-data';
import { NET_ATT } from '../../src/core/record/net-att';
import { PlayerAttrChangeManager } from '../../src/core/record/player-attr-change-manager';
import { make } from '../../src/engine/make';
import { Box, Column } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { Heading } from '../../src/ui/kit/panel';
import { MsgManager } from '../../src/ui/messages/msg-manager';
import { uiServices } from '../../src/ui/services';
import type { Page } from '../page';

const gains = ['net_money', 'net_gold', 'net_rongyu', 'net_shengwang_1'] as const;

/**
 * Adds to the present amount but passes on the new total, as the manager is given values and not
 * differences. Key and value are handed over as text.
 */
function gainCurrency(which: (typeof gains)[number], amount: number): void {
  const key = NET_ATT[which];
  const value = GlobalData.playerData.getNetNumber(key) + amount;
  PlayerAttrChangeManager.setPlayerAttr({ id: '', attrs: [{ key: `${key}`, value: `${value}` }] });
}

/** Messages that disappear by themselves, in every place of the screen. */
class Messages extends Column {
  private toasts = 0;
  private touches = 0;
  private readonly btnTouch = make(Button, { name: 'btnTouch', text: 'Touches go through', onTap: () => this.count() });

  /** Broadcasts are only shown over the world. */
  override onLoad(): void {
    Object.assign(uiServices, { isWorldSeen: () => true });
  }

  view = () => {
    // A width of 48% puts two buttons on a line, and the rest wrap.
    const one = (text: string, onTap: () => void) => <Button text={text} style={{ width: '48%' }} onTap={onTap} />;
    const row = { flexWrap: 'wrap', gap: 24 } as const;
    this.gap = 20;
    return [
      <Heading text="Toasts" />,
      this.btnTouch,
      <Box style={row}>
        {one('Success', () => MsgManager.showText('Received successfully', COLOR_CONST.GREEN))}
        {one('Refusal', () => MsgManager.showErrorText('Attempt Full'))}
        {one('Long text', () =>
          MsgManager.showText('The guild storage is closed until the raid on the Silent Barrow has come to its end.'),
        )}
        {one('Fifty in a second', () => this.schedule(() => this.tellNext(), 0.02, 50))}
      </Box>,
      <Heading text="Gains" />,
      <Box style={row}>
        {one('250 Gold', () => gainCurrency('net_money', 250))}
        {one('Twelve at once', () => {
          // Goes round the four currencies three times with amounts from 1 to 12. The first one is
          // given 1, 5 and 9, together 15.
          for (let i = 0; i < 12; i++) gainCurrency(gains[i % gains.length]!, i + 1);
        })}
      </Box>,
      <Heading text="Places" />,
      <Box style={row}>
        {one('Broadcast', () => MsgManager.showTvMsg({ id: 1, strs: ['Corin <3', 'Moonwatch Helm'] }))}
        {one('Top', () => MsgManager.showMsg('The battleground opens in five minutes.', MsgType.TOP_BROADCAST))}
        {one('Bottom', () => MsgManager.showMsg(`Boars ${++this.toasts} / 8`, MsgType.MIDDLE_BOTTOM, null, '#FFE29A'))}
        {one('At your finger', () => MsgManager.showMsg('Talents reset', MsgType.MOUSE_POS, null, COLOR_CONST.GREEN))}
      </Box>,
    ];
  };

  /**
   * The number makes it visible if a toast is skipped or out of order. The counter is shared with
   * the button for the bottom message, so either one moves the other on.
   */
  private tellNext(): void {
    MsgManager.showText(`Toast ${++this.toasts}`);
  }

  private count(): void {
    // The button's own text is the counter, so a touch that doesn't arrive leaves it unchanged.
    this.btnTouch.text = `Touched ${++this.touches} times`;
  }
}

export const page: Page = { title: 'Messages', place: 20, make: () => <Messages /> };
