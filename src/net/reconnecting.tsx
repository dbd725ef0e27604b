import { Component } from '../engine/component';
import { make } from '../engine/make';
import { appear } from '../ui/kit/appear';
import { Row } from '../ui/kit/box';
import { Icon } from '../ui/kit/icon';
import { Label } from '../ui/kit/label';
import { Veil } from '../ui/kit/overlays';
import { textColor } from '../ui/kit/theme';

/** Covers the game while the connection is lost. It says so, and blocks touches, which the game couldn't handle. */
export class ReconnectingOverlay extends Component {
  private readonly status = make(Label, { look: 'toast', color: textColor.ink.text, text: 'Reconnecting …' });

  override view = () => {
    this.style = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };
    this.style = { alignItems: 'center', justifyContent: 'center' };
    return [
      make(Veil, { strength: 0.58 }),
      <Row skin="toast" gap={12} style={{ minHeight: 64, paddingLeft: 20, paddingRight: 30 }}>
        <Icon icon="time" size={36} />
        {this.status}
      </Row>,
    ];
  };

  override onLoad(): void {
    appear(this.node, 'veil');
  }

  showAttempt(attempt: number, attempts: number): void {
    this.status.text = `Reconnecting (${attempt} of ${attempts})`;
  }
}
