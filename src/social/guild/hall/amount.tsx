import { Column } from '../../../ui/kit/box';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';

/** Number beside a guild's name, below its caption. */
export const CaptionedAmount = ({ caption, text }: { caption: string; text: string }) => (
  <Column>
    <Label look="small" color={textColor.vellum.muted} text={caption} />
    <Label look="small" color={textColor.vellum.text} text={text} />
  </Column>
);
