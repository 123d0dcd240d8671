import { useState } from 'react';
import { lang } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { Row } from '@/kit/Row';
import { openSite } from '@/shell/links/openHref';
import type { ManagementHost } from '../host';
import type { BlockOf } from '../records';

type Props = { host: ManagementHost; block: BlockOf<'actions'> };

/** Links, and the printed summary of the project: with its money where that is ticked. */
export function Actions({ host, block }: Props) {
  const [withMoney, setMoney] = useState(false);
  const { ozet } = host.state;

  function print() {
    if (!ozet) return;
    const fin = withMoney && ozet.money ? 1 : 0;
    return openSite(`/proje_ozeti.php?pid=${ozet.id}&pdf=1&lang=${lang()}&fin=${fin}`);
  }

  return (
    <Row>
      {block.items.map((item, i) => {
        const title = item.text ?? '';
        if (item.k === 'link') return <Button key={i} sm title={title} onPress={() => host.open(item)} />;
        if (item.k === 'ozmoney') return <Check key={i} label={title} value={withMoney} onChange={setMoney} />;
        return item.k === 'ozpdf' && <Button key={i} sm title={title} onPress={print} />;
      })}
    </Row>
  );
}
