/*
 * Renders interactive samples of the form controls and lists, followed by fixed samples of the
 * grid, the loading footer, the skeleton and the empty list. Each interactive group is a component
 * with its own state, so using one does not render the others again. Within a group, several
 * controls share one value and move together, which shows that they follow their props.
 */
import { useState } from 'react';
import { View } from 'react-native';
import {
  AppRefreshControl,
  DeferredContainer,
  Grid,
  ListEmpty,
  LoadMore,
  ProgressBar,
  Radio,
  RowList,
  type RowProps,
  SegmentedControl,
  Skeleton,
  Slider,
  Switch,
  Text,
} from '@/components';
import { colors } from '@/theme';
import { GalleryItem, Row } from '../Section';

function Toggles() {
  // The second radio shows the opposite: choosing it reports true, which is stored as false, so
  // the first radio is cleared and the second becomes checked.
  const [isOn, setOn] = useState(true);
  return (
    <GalleryItem name="Switch · Radio">
      <Row>
        <Switch accessibilityLabel="开关" size="small" value={isOn} onValueChange={setOn} />
        <Switch accessibilityLabel="开关" value={isOn} onValueChange={setOn} />
        <Switch accessibilityLabel="开关" size="large" value={isOn} onValueChange={setOn} />
        <Switch accessibilityLabel="开关" value={isOn} disabled />
        <Radio accessibilityLabel="选项" checked={isOn} onChange={setOn} />
        <Radio accessibilityLabel="选项" checked={!isOn} onChange={(on) => setOn(!on)} />
        <Radio accessibilityLabel="全选" indeterminate checked={isOn} onChange={setOn} />
      </Row>
    </GalleryItem>
  );
}

function Values() {
  // Both sliders write this value and both bars read it. The sliders count from 0 to 100 but the
  // bars from 0 to 1, so 40 becomes 0.4.
  const [value, setValue] = useState(40);
  return (
    <GalleryItem name={`Slider · ProgressBar · ${value}`}>
      <Slider
        accessibilityLabel="数值"
        value={value}
        min={0}
        max={100}
        step={1}
        onValueChange={setValue}
      />
      <Slider
        accessibilityLabel="数值"
        value={value}
        min={0}
        max={100}
        step={10}
        onValueChange={setValue}
        trackStyle={{ height: 2 }}
        thumbStyle={{ width: 14, height: 14 }}
        minimumTrackStyle={{ backgroundColor: colors.palette.angry }}
      />
      <ProgressBar progress={value / 100} />
      <ProgressBar progress={value / 100} height={10} color={colors.palette.success} />
    </GalleryItem>
  );
}

function Segments() {
  const [index, setIndex] = useState(1);
  return (
    <GalleryItem name="SegmentedControl">
      <SegmentedControl
        values={['视频', '音频', '图片']}
        selectedIndex={index}
        onChange={setIndex}
        renderItem={({ item }) => <Text text={item} size="14" style={{ paddingVertical: 8 }} />}
      />
    </GalleryItem>
  );
}

/**
 * Defined outside Rows so that it stays the same component type; one created during a render would
 * make React mount all rows again.
 */
const Row40 = ({ item }: RowProps<string>) => <Text text={item} style={{ lineHeight: 40 }} />;

function Rows() {
  const [rows, setRows] = useState(['下拉刷新', '第二行', '第三行', '第四行', '第五行']);
  const [refreshing, setRefreshing] = useState(false);
  // Simulates a request of one second. The new row goes in front of the list as it was when the
  // refresh began.
  const refresh = () => {
    setRefreshing(true);
    setTimeout(() => {
      setRefreshing(false);
      setRows(['新的一行', ...rows]);
    }, 1000);
  };
  // After two refreshes the same new text is there twice, so the key needs the index too: the rows
  // get the keys "新的一行 0" and "新的一行 1". Five rows with a line height of 40 exceed the 130 of the
  // list, so it can scroll.
  return (
    <GalleryItem name="RowList · AppRefreshControl">
      <RowList
        items={rows}
        keyOf={(text, index) => `${text} ${index}`}
        Row={Row40}
        refreshControl={<AppRefreshControl refreshing={refreshing} onRefresh={refresh} />}
        style={{ height: 130 }}
      />
    </GalleryItem>
  );
}

/**
 * Six cells in four columns leave a second row of two, which shows how an incomplete row is laid
 * out.
 */
export const WidgetSection = () => (
  <>
    <Toggles />
    <Values />
    <Segments />
    <Rows />
    <GalleryItem name="Grid">
      <Grid columns={4} gap={{ x: 8, y: 8 }}>
        {['一', '二', '三', '四', '五', '六'].map((text) => (
          <View key={text} style={{ alignItems: 'center', backgroundColor: colors.tintFill }}>
            <Text text={text} />
          </View>
        ))}
      </Grid>
    </GalleryItem>
    <GalleryItem name="LoadMore">
      <LoadMore loading />
      <LoadMore hasMore />
      <LoadMore />
    </GalleryItem>
    <GalleryItem name="Skeleton · DeferredContainer">
      <Skeleton />
      <DeferredContainer>
        <Skeleton width={120} height={60} borderRadius={12} />
      </DeferredContainer>
    </GalleryItem>
    <GalleryItem name="ListEmpty">
      <ListEmpty text="暂无内容" />
    </GalleryItem>
  </>
);
