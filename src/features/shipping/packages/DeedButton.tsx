import { Button, type ButtonKind } from '@/kit/Button';
import { apart } from '@/kit/Row';
import type { BoardHost } from '../board/host';
import type { ShippingPackage, ShippingUnit } from '../records';
import { act, type DeedName, deedTitle } from './deeds';

type Props = { host: BoardHost; deed: DeedName; pack: ShippingPackage; unit?: ShippingUnit; kind?: ButtonKind };

/** Low beside a part. */
export const DeedButton = ({ host, deed, pack, unit, kind }: Props) => (
  <Button
    sm={!!unit}
    kind={kind}
    title={deedTitle(deed)}
    onPress={() => act(host, deed, pack, unit)}
    style={(deed === 'remove' || deed === 'cancel') && apart}
  />
);
