import { StyleSheet } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted, shortened } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Link } from '@/kit/Link';
import { Sec } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { requestHref } from '../rules/places';
import type { MissingItem } from './records';
import { captionOf, isRequested } from './rules';

type Props = {
  item: MissingItem;
  isLast: boolean;
  /** Missing for who may only read, and once the item is closed. */
  deeds?: Record<'request' | 'openReference' | 'close', (item: MissingItem) => unknown>;
};

export function MissingRow({ item, isLast, deeds }: Props) {
  const { project_id: pid, part_url, descr, pr, pr_ref } = item;
  const label = dotted(item.label, item.name);
  return (
    <Sec last={isLast} style={styles.row}>
      {part_url ? (
        <Link style={styles.part} onPress={() => openHref(part_url)}>
          {label}
        </Link>
      ) : (
        !!label && <TrText style={WT.bodyB}>{label}</TrText>
      )}
      {!!descr && <TrText style={WT.text}>{shortened(descr, 160)}</TrText>}
      <TrText style={WT.cap}>{captionOf(item)}</TrText>
      {!!(pr || pr_ref || deeds) && (
        <Row style={styles.deeds}>
          {pr && (
            <Button
              sm
              title={dotted(pr.code, wt(`pr.st.${pr.status}`) || pr.status)}
              onPress={() => openHref(requestHref({ pid }, pr.id))}
            />
          )}
          {!!pr_ref && pr_ref !== pr?.code && <Tag text={pr_ref} style={styles.reference} />}
          {deeds && (
            <>
              {!isRequested(item) && (
                <Button sm icon="plus" title={wt('ncr.miss_pr_new')} onPress={() => deeds.request(item)} />
              )}
              <Button sm kind="ghost" title={wt('ncr.miss_pr_ref')} onPress={() => deeds.openReference(item)} />
              <Button sm kind="ghost" title={wt('ncr.miss_close')} onPress={() => deeds.close(item)} />
            </>
          )}
        </Row>
      )}
    </Sec>
  );
}

const styles = StyleSheet.create({
  row: { gap: 6 },
  part: { ...WT.bodyB, color: W.indT, textDecorationLine: 'underline' },
  // Room for the touch margin of each line.
  deeds: { rowGap: 14, paddingTop: 6 },
  reference: { alignSelf: 'center' },
});
