import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { storage } from '../../engine/storage';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import type { Terms } from '../boot/agreement-view';
import { Overlay } from '../boot/overlay';
import { PlatformManager } from '../platform/platform-manager';

const ACCEPTED_KEY = 'firstEnterPlat';
const PROMPT_TITLE = '温馨提示';
const PROMPT_TEXT =
  '欢迎使用本游戏，在您使用本游戏前，请按照 指引点击进入下方的相关协议并仔细 阅读;如不同意，则您将无法进入游戏。';

/** Popup that asks for the player's consent on his first visit, in the language of the hosts that demand this. */
export class FirstPrompt extends Overlay {
  onTerms?: (kind: Terms) => void;
  onYes?: () => void;

  private readonly words = make(Label, { look: 'popup', wrap: true });
  protected readonly frame = make(Popup, {
    children: [
      this.words,
      <Row gap={34}>
        {this.termsLink('userxieyi', '[User Agreement]', '0')}
        {this.termsLink('yinsixieyi', '[Privacy Policy]', '1')}
      </Row>,
      <Row gap={22} style={{ alignSelf: 'stretch' }}>
        <Button name="btnNo" text="No" grow={1} onTap={() => PlatformManager.host.exit()} />
        <Button name="btnYes" look="primary" text="Accept" grow={1} onTap={() => this.accept()} />
      </Row>,
    ],
  });

  /** Opens the popup if the player hasn't given his consent yet. Returns whether the popup was opened. */
  askIfNeeded(): boolean {
    const isDue = Boolean(PlatformManager.host.rules.hasFirstPrompt && !storage.get(ACCEPTED_KEY));
    if (!isDue) return false;
    // Texts are set only now, as their font may have to be downloaded.
    this.frame.title = PROMPT_TITLE;
    this.words.text = PROMPT_TEXT;
    this.open();
    return true;
  }

  private accept(): void {
    storage.set(ACCEPTED_KEY, 'true');
    this.close();
    this.onYes?.();
  }

  private termsLink(name: string, text: string, kind: Terms): Component {
    return (
      <Row name={name} style={{ height: 60 }} onTap={() => this.onTerms?.(kind)}>
        <Label look="heavy" color={textColor.vellum.link} text={text} />
      </Row>
    );
  }
}
