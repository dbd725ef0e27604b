import { barrow } from './barrow';

export const kitchens = barrow;
