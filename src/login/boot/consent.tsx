import { make } from '../../engine/make';
import { storage } from '../../engine/storage';
import { Row } from '../../ui/kit/box';
import { Checkbox } from '../../ui/kit/form';
import { textColor } from '../../ui/kit/theme';
import { MyRichText } from '../../ui/links/my-rich-text';
import type { Terms } from './agreement-view';

const CONSENT_KEY = 'zoneServer_yinsi';

const termsLink = (text: string, kind: Terms) =>
  `<color=${textColor.ink.link}><on click="_onRichClick" param="${kind}"><u>${text}</u></on></color>`;
const TEXT = `I have read and agree to the ${termsLink('User Agreement', '0')} and the ${termsLink('Privacy Policy', '1')}`;

/** Checkbox in the login scenes with which the player agrees to the terms. The device remembers the choice. */
export class Consent extends Row {
  /** Called when the player taps the link to one of the terms. */
  onTerms?: (kind: Terms) => void;
  private readonly agreeToggle = make(Checkbox, { name: 'agreeToggle', style: { padding: 10 } });
  private readonly statement = make(MyRichText, { name: 'statement', ground: 'ink', maxWidth: 520, text: TEXT });

  view = () => {
    this.gap = 6;
    this.agreeToggle.on = storage.get(CONSENT_KEY) === 'true';
    this.agreeToggle.onChange = (on) => storage.set(CONSENT_KEY, String(on));
    this.onTap = () => this.agreeToggle.onTap();
    this.statement.setClickCb({ _onRichClick: (kind) => this.onTerms?.(kind as Terms) });
    return [this.agreeToggle, this.statement];
  };

  get isGiven(): boolean {
    return this.agreeToggle.on;
  }

  giveConsent(): void {
    this.agreeToggle.change(true);
  }
}
