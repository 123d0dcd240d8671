import { keysOf } from '@/core/keys';
import { Icon } from '../Icon';
import { Txt } from '../Txt';
import { TY } from '../theme';

const STYLES = keysOf(TY);

export default function Texts() {
  return (
    <>
      {STYLES.map(v => (
        <Txt key={v} v={v}>
          {v}: Stahlträger für Halle 3, İstanbul’dan gelen ışıklı 1.234,50 kg
        </Txt>
      ))}
      <Icon name="alert-triangle" />
    </>
  );
}
