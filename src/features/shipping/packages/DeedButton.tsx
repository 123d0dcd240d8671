import { Button, type ButtonKind } from '@/kit/Button';
import { apart } from '@/kit/Row';
import type { BoardCtx } from '../board/context';
import type { ShippingPackage, ShippingUnit } from '../records';
import { act, type DeedName, deedTitle } from './deeds';

type Props = { ctx: BoardCtx; deed: DeedName; pack: ShippingPackage; unit?: ShippingUnit; kind?: ButtonKind };

/** Low beside a part. */
export const DeedButton = ({ ctx, deed, pack, unit, kind }: Props) => (
  <Button
    sm={!!unit}
    kind={kind}
    title={deedTitle(deed)}
    onPress={() => act(ctx, deed, pack, unit)}
    style={(deed === 'remove' || deed === 'cancel') && apart}
  />
);
