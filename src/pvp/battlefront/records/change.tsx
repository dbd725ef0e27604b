import { Row } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import type { IconName } from '../../../ui/kit/icon-names';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';

const { good, bad, muted } = textColor.vellum;

/** Number with its sign that says by how much something has changed, in green or red. */
export const SignedChange = ({ by, icon }: { by: number; icon?: IconName }) => (
  <Row gap={5}>
    {icon && <Icon icon={icon} size={28} />}
    <Label
      look="heavy"
      color={by > 0 ? good : by < 0 ? bad : muted}
      text={by ? `${by > 0 ? '+' : ''}${by}` : 'Unchanged'}
      fit
    />
  </Row>
);
