import { Column } from '../../../ui/kit/box';
import { EdgeButton } from '../../../ui/kit/edge-button';

/** "Preview" button in the upper left corner of the smithy. */
export const PreviewButton = ({ onTap }: { onTap: () => void }) => (
  <Column style={{ position: 'absolute', left: 16, top: 16 }}>
    <EdgeButton icon="collection" text="Preview" onTap={onTap} />
  </Column>
);
