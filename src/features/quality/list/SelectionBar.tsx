import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { InspSheet } from '../host';
import type { Inspection } from '../records';
import { type Selection, useSelected } from './selection';

type Props = { list: readonly Inspection[]; selection: Selection; openSheet: (sheet: InspSheet) => void };

/** What can be done with several inspections at once. Stands under the list: they may be selected far apart. */
export function SelectionBar({ list, selection, openSheet }: Props) {
  const inspections = useSelected(selection, list);
  return (
    <View style={styles.bar}>
      <View style={styles.line}>
        <TrText aria-live="polite" style={[WT.bodyB, styles.count]}>
          {wt('in.qx_selected', { n: inspections.length })}
        </TrText>
        <Button sm kind="ghost" title={wt('in.qx_clear')} onPress={() => selection.write(new Set())} />
      </View>
      <Row style={styles.buttons}>
        {inspections.some(({ can_do }) => can_do) && (
          <Button
            style={styles.button}
            title={wt('in.qx_bulk_pass')}
            onPress={() => openSheet({ sheet: 'bulkPass', inspections })}
          />
        )}
        {inspections.some(({ can_manage }) => can_manage) &&
          (['reassign', 'due', 'cancel'] as const).map(operation => (
            <Button
              key={operation}
              style={styles.button}
              title={wt(`in.qx_${operation}`)}
              onPress={() => openSheet({ sheet: 'manage', inspections, operation })}
            />
          ))}
      </Row>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flex: 1, gap: 4 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  count: { flex: 1 },
  // All four stand in a line of most phones.
  buttons: { gap: 4 },
  button: { paddingHorizontal: 8 },
});
