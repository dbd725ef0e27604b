import { Box } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { PicturePlate } from '../../ui/kit/picture-plate';
import { textColor } from '../../ui/kit/theme';
import { PlaceScene } from '../places/place-scene';
import { titleOf } from '../room-dialogs/room-title';
import type { Room } from '../rooms/room-kinds';

/** Banner with the picture and the name of the dungeon that the team would enter. */
export const PlaceBanner = ({ room }: { room: Room }) => (
  <Box justify="center" align="flex-end" style={{ height: 170, paddingBottom: 12 }}>
    <PlaceScene dungeonId={room.mapId} />
    <PicturePlate>
      <Label look="title" color={textColor.ink.title} text={titleOf(room)} />
    </PicturePlate>
  </Box>
);
