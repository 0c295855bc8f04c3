/**
 * Builds the day and month names of each language from space-separated strings. Each exported
 * function passes its strings to one shared helper, which splits them into arrays that run from
 * Sunday to Saturday and from January to December. Short names are passed only for some languages.
 * Elsewhere the field is false, and whoever reads the data has to shorten the full names. Each
 * call creates new arrays, so the results share no state.
 */
export interface DateNames {
  /** The names of the days, starting with Sunday. */
  day: string[];
  /**
   * `dayShort` and `monthShort` contain the abbreviated names. If one of them is false, the first letters of the full
   * names are used instead.
   */
  dayShort: string[] | false;
  /**
   * Independent of `dayShort`: Finnish has short day names but false here, and French has it the
   * other way round.
   */
  monthShort: string[] | false;
  /** The names of the months, starting with January. */
  month: string[];
}

/**
 * Splits at every single space, so a name can't contain a space, and a doubled space would add an
 * empty entry and shift the names after it. Nothing checks that there are 7 days and 12 months. To
 * pass only short months, give `undefined` for `dayShort`.
 */
function createDateNames(day: string, month: string, dayShort?: string, monthShort?: string): DateNames {
  // The `!!` turns an omitted short list into false instead of undefined, as `DateNames` requires.
  return {
    day: day.split(' '),
    dayShort: !!dayShort && dayShort.split(' '),
    monthShort: !!monthShort && monthShort.split(' '),
    month: month.split(' '),
  };
}

// These are functions so that the file of each locale contains only the names that it uses.
export const getEnglishDateNames = (): DateNames =>
  createDateNames(
    'Sunday Monday Tuesday Wednesday Thursday Friday Saturday',
    'January February March April May June July August September October November December',
  );
export const getArabicDateNames = (): DateNames => {
  // The names of the months have no short forms in Arabic, so the full names are used for both.
  const months = 'يناير فبراير مارس أبريل مايو يونيو يوليو أغسطس سبتمبر أكتوبر نوفمبر ديسمبر';
  // All the full day names begin with the same article, so their first letters would look alike.
  // The short names leave it out.
  return createDateNames(
    'الأحد الاثنين الثلاثاء الأربعاء الخميس الجمعة السبت',
    months,
    'أحد اثنين ثلاثاء أربعاء خميس جمعة سبت',
    months,
  );
};
/**
 * The day names share their first two characters and differ only in the third.
 */
export const getChineseDateNames = (): DateNames =>
  createDateNames(
    '星期日 星期一 星期二 星期三 星期四 星期五 星期六',
    '一月 二月 三月 四月 五月 六月 七月 八月 九月 十月 十一月 十二月',
  );
/**
 * The short months can't be cut from the full names: "červen" and "červenec" share their first six
 * letters, hence "čvn" and "čvc".
 */
export const getCzechDateNames = (): DateNames =>
  createDateNames(
    'neděle pondělí úterý středa čtvrtek pátek sobota',
    'leden únor březen duben květen červen červenec srpen září říjen listopad prosinec',
    'ne po út st čt pá so',
    'led úno bře dub kvě čvn čvc srp zář říj lis pro',
  );
export const getDanishDateNames = (): DateNames =>
  createDateNames(
    'søndag mandag tirsdag onsdag torsdag fredag lørdag',
    'januar februar marts april maj juni juli august september oktober november december',
  );
/**
 * The short form of "maart" is "mrt", not its first letters, so the months need their own list.
 */
export const getDutchDateNames = (): DateNames =>
  createDateNames(
    'zondag maandag dinsdag woensdag donderdag vrijdag zaterdag',
    'januari februari maart april mei juni juli augustus september oktober november december',
    'zo ma di wo do vr za',
    'jan feb mrt apr mei jun jul aug sep okt nov dec',
  );
export const getEstonianDateNames = (): DateNames =>
  createDateNames(
    'pühapäev esmaspäev teisipäev kolmapäev neljapäev reede laupäev',
    'jaanuar veebruar märts aprill mai juuni juuli august september oktoober november detsember',
  );
/**
 * The short days are the first two letters of the full names.
 */
export const getFinnishDateNames = (): DateNames =>
  createDateNames(
    'sunnuntai maanantai tiistai keskiviikko torstai perjantai lauantai',
    'tammikuu helmikuu maaliskuu huhtikuu toukokuu kesäkuu heinäkuu elokuu syyskuu lokakuu marraskuu joulukuu',
    'su ma ti ke to pe la',
  );
/**
 * "Juin" and "Juillet" have the same first three letters, so their short forms have four. The
 * `undefined` keeps the short months from being taken as short days.
 */
export const getFrenchDateNames = (): DateNames =>
  createDateNames(
    'Dimanche Lundi Mardi Mercredi Jeudi Vendredi Samedi',
    'Janvier Février Mars Avril Mai Juin Juillet Août Septembre Octobre Novembre Décembre',
    undefined,
    'Jan Fév Mar Avr Mai Juin Juil Aoû Sep Oct Nov Déc',
  );
export const getGermanDateNames = (): DateNames =>
  createDateNames(
    'Sonntag Montag Dienstag Mittwoch Donnerstag Freitag Samstag',
    'Januar Februar März April Mai Juni Juli August September Oktober November Dezember',
    'So Mo Di Mi Do Fr Sa',
  );
/**
 * The short days are the letters that number the days from Sunday to Friday, and the first letter
 * of the name for Saturday. Four of the full names start with the same letter, so first letters
 * couldn't replace this list.
 */
export const getHebrewDateNames = (): DateNames =>
  createDateNames(
    'ראשון שני שלישי רביעי חמישי שישי שבת',
    'ינואר פברואר מרץ אפריל מאי יוני יולי אוגוסט ספטמבר אוקטובר נובמבר דצמבר',
    'א ב ג ד ה ו ש',
  );
export const getIcelandicDateNames = (): DateNames =>
  createDateNames(
    'sunnudagur mánudagur þriðjudagur miðvikudagur fimmtudagur föstudagur laugardagur',
    'janúar febrúar mars apríl maí júní júlí ágúst september október nóvember desember',
  );
export const getItalianDateNames = (): DateNames =>
  createDateNames(
    'domenica lunedì martedì mercoledì giovedì venerdì sabato',
    'gennaio febbraio marzo aprile maggio giugno luglio agosto settembre ottobre novembre dicembre',
  );
/**
 * The months are passed twice so that they are never shortened: cutting "10月" to two characters
 * would lose the "月".
 */
export const getJapaneseDateNames = (): DateNames =>
  createDateNames(
    '日曜日 月曜日 火曜日 水曜日 木曜日 金曜日 土曜日',
    '1月 2月 3月 4月 5月 6月 7月 8月 9月 10月 11月 12月',
    '日 月 火 水 木 金 土',
    '1月 2月 3月 4月 5月 6月 7月 8月 9月 10月 11月 12月',
  );
export const getKoreanDateNames = (): DateNames =>
  createDateNames(
    '일요일 월요일 화요일 수요일 목요일 금요일 토요일',
    '1월 2월 3월 4월 5월 6월 7월 8월 9월 10월 11월 12월',
  );
/**
 * The days are the same as in Danish, but March, May and December are spelled differently, so the
 * two lists can't be shared.
 */
export const getNorwegianDateNames = (): DateNames =>
  createDateNames(
    'søndag mandag tirsdag onsdag torsdag fredag lørdag',
    'januar februar mars april mai juni juli august september oktober november desember',
  );
export const getPolishDateNames = (): DateNames =>
  createDateNames(
    'niedziela poniedziałek wtorek środa czwartek piątek sobota',
    'styczeń luty marzec kwiecień maj czerwiec lipiec sierpień wrzesień październik listopad grudzień',
  );
/**
 * The hyphens keep names such as "segunda-feira" in one piece when the string is split at spaces.
 */
export const getPortugueseDateNames = (): DateNames =>
  createDateNames(
    'domingo segunda-feira terça-feira quarta-feira quinta-feira sexta-feira sábado',
    'janeiro fevereiro março abril maio junho julho agosto setembro outubro novembro dezembro',
  );
/**
 * Most short days skip letters, such as "пн" for "понедельник", so they can't be cut from the full
 * names.
 */
export const getRussianDateNames = (): DateNames =>
  createDateNames(
    'воскресенье понедельник вторник среда четверг пятница суббота',
    'январь февраль март апрель май июнь июль август сентябрь октябрь ноябрь декабрь',
    'вс пн вт ср чт пт сб',
  );
export const getSpanishDateNames = (): DateNames =>
  createDateNames(
    'domingo lunes martes miércoles jueves viernes sábado',
    'enero febrero marzo abril mayo junio julio agosto septiembre octubre noviembre diciembre',
  );
export const getSwedishDateNames = (): DateNames =>
  createDateNames(
    'söndag måndag tisdag onsdag torsdag fredag lördag',
    'januari februari mars april maj juni juli augusti september oktober november december',
  );
/**
 * All the full day names start with the same three characters, the word for "day", so the short
 * names leave it out.
 */
export const getThaiDateNames = (): DateNames =>
  createDateNames(
    'วันอาทิตย์ วันจันทร์ วันอังคาร วันพุธ วันพฤหัสบดี วันศุกร์ วันเสาร์',
    'มกราคม กุมภาพันธ์ มีนาคม เมษายน พฤษภาคม มิถุนายน กรกฎาคม สิงหาคม กันยายน ตุลาคม พฤศจิกายน ธันวาคม',
    'อา. จ. อ. พ. พฤ. ศ. ส.',
  );
export const getTurkishDateNames = (): DateNames =>
  createDateNames(
    'Pazar Pazartesi Salı Çarşamba Perşembe Cuma Cumartesi',
    'Ocak Şubat Mart Nisan Mayıs Haziran Temmuz Ağustos Eylül Ekim Kasım Aralık',
  );
