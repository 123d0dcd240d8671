/*
 * Draws the products of the host as rows and leaves it to the caller what is said about each. Both
 * the products tab and the prices tab use it, so a change here shows in both. Editing opens the
 * host's product sheet with the product in it; the same sheet kind without a product is how
 * Products starts a new one.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { FirstRows } from '@/kit/FirstRows';
import { W, WT } from '@/kit/tables';
import { letterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import type { SeriesHost } from '../base/host';
import { ProductName } from '../base/ProductName';
import type { SerialProduct } from '../base/records';

type Props = {
  host: SeriesHost;
  /**
   * Only hides or shows the button; the caller works out who may edit.
   */
  canEdit: boolean;
  /** Behind its name. */
  unitLabelOf?: (product: SerialProduct) => string;
  /**
   * Its result is placed inside a text element: Products returns a string, Prices a fragment with
   * nested text.
   */
  factsOf: (product: SerialProduct) => ReactNode;
};

/** The products of a series, and what is told of each. */
export const ProductRows = ({ host, canEdit, unitLabelOf, factsOf }: Props) => (
  <FirstRows
    rows={host.data.products}
    first={20}
    gap={12}
    draw={product => (
      <View key={product.id} style={styles.row}>
        <View style={styles.texts}>
          <TrText style={WT.body}>
            <ProductName product={product} />
            {unitLabelOf && ` · ${unitLabelOf(product)}`}
          </TrText>
          <TrText style={WT.note}>{factsOf(product)}</TrText>
        </View>
        {canEdit && (
          <Button
            sm
            icon="edit"
            title={wt('common.edit')}
            a11y={`${wt('common.edit')}: ${product.code}`}
            onPress={() => host.openSheet({ k: 'prod', product })}
          />
        )}
      </View>
    )}
  />
);

/**
 * The texts ask for 200 times the letter scale. At a scale of 1.5 that is 300, and once this, the
 * gap of 12 and the button no longer fit in the row, the button wraps.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 12,
    paddingTop: 12,
    borderTopWidth: 1,
    borderTopColor: W.ln2,
  },
  // On small phones with large letters the button goes below.
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 200 * letterScale(), gap: 2 },
});
