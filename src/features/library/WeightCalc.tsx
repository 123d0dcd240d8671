import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { PlateWeight } from './PlateWeight';
import { SectionWeight } from './SectionWeight';

export const WeightCalc = ({ title }: { title: string }) => (
  <>
    <TrText role="heading" style={WT.h2}>
      {title}
    </TrText>
    <PlateWeight />
    <SectionWeight />
  </>
);
