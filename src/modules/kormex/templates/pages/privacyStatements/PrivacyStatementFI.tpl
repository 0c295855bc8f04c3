{Template {
  $classpath: "modules.kormex.templates.pages.privacyStatements.PrivacyStatementFI",
  $macrolibs: { common: "modules.kormex.templates.lib.Common" }
}}

{macro main()}
  <dl role="none" lang="fi" class="boxShadowNone backgroundWhite">
    <div class="contactSec label privacyStatementAlign">
      <div class="privacyStatement privacyLabel">Velmora Travel: tietosuojaseloste</div>
      <p></p>
      <p align="justify">Velmora Travel Systems Ltd ("Velmora") tarjoaa yrityksille verkkosivustoja, joilla niiden henkilöstö varaa ja hallinnoi työmatkoja. Velmoran kotipaikka on Lontoo, ja se ylläpitää näitä sivustoja asiakkaille Euroopassa, Amerikassa, Lähi-idässä, Afrikassa ja Aasiassa.</p>
      <p align="justify">Tämä seloste kertoo, mitä henkilötietoja varaussivusto kerää, mihin niitä käytetään, kuka ne saa ja mitä voit pyytää meiltä.</p>
      <p align="justify">Seloste on tarkoitettu tiedoksesi. Se ei ole sitova takuu, eikä se luo sopimusta sinun ja Velmoran välille. Sitovat ehdot, myös tietosuojaa koskevat, ovat Velmoran ja sen asiakkaiden välisissä sopimuksissa.</p>
      <p align="justify">Seloste käsittelee näitä aiheita:</p>
      <ol>
        <li>Mitä tietoja kerätään ja miten niitä käytetään Velmorassa</li>
        <li>Ketkä muut saavat tietoja</li>
        <li>Miten tiedot suojataan</li>
        <li>Miten voit katsoa, oikaista ja poistaa tietosi</li>
        <li>Miten saat meihin yhteyden</li>
      </ol>
      <p align="justify">Jos sinulla on kysyttävää tiedoistasi, käänny ensin yrityksesi matkaosaston tai liikematkatoimistosi puoleen: he tietävät, miten sivusto on määritetty sinulle. Jos he eivät voi auttaa, voit kirjoittaa meille kohdassa 5 olevaan osoitteeseen.</p>
      <h4>1. Tietojen kerääminen ja käyttö Velmorassa</h4>
      <p align="justify">Varaussivustoa ylläpidetään Velmoran asiakasyrityksille ja niitä palveleville liikematkatoimistoille. Sitä saavat käyttää vain valtuutetut käyttäjät: näiden yritysten työntekijät ja muut henkilöt, joiden yritykset sallivat matkustaa tai järjestää matkoja puolestaan. Yrityksesi päättää, kuka on valtuutettu käyttäjä.</p>
      <p align="justify">Jokaisella valtuutetulla käyttäjällä on profiili. Sen ansiosta sinun ei tarvitse kirjoittaa samoja tietoja joka matkalle, ja sivusto tietää, mitkä yrityksesi matkustussäännöt koskevat sinua ja kuka hyväksyy matkasi.</p>
      <p align="justify">Varauksen vahvistamiseen lentoyhtiöt, rautatiet, hotellit ja autovuokraamot vaativat joitakin henkilötietoja: nimesi, yhteystietosi, maksuvälineen ja joillakin matkoilla passin tai henkilökortin tiedot. Nämä tiedot säilytetään Velmoran palvelinkeskuksissa Euroopan unionissa. Saamme ne sinulta, matkojesi järjestäjältä tai yrityksesi henkilöstörekisteristä.</p>
      <h5>Vapaaehtoiset tiedot</h5>
      <p align="justify">Voit lisätä tietoja, jotka tekevät matkoistasi mukavampia, kuten istumapaikkaa ja aterioita koskevat toiveesi sekä jäsenyytesi lentoyhtiöiden, hotellien ja autovuokraamojen kanta-asiakasohjelmissa. Nämä tiedot ovat vapaaehtoisia, ja voit tehdä varauksia ilman niitä. Muista, että pyytämäsi ateria tai palvelu voi kertoa jotain terveydestäsi tai uskonnostasi.</p>
      <p align="justify">Sivusto ei koskaan vaadi henkilötunnusta tai muuta kansallista sosiaaliturvatunnusta, ja kehotamme olemaan kirjoittamatta sitä mihinkään kenttään.</p>
      <h5>Miksi tietoja kerätään ja välitetään eteenpäin</h5>
      <p align="justify">Käytämme tietojasi toteuttaaksemme sen, mitä tilaat sivustolla. Tätä varten varauspyynnöt välitetään neljänlaisiin järjestelmiin:</p>
      <ul>
        <li>tietokonepohjaiset varausjärjestelmät, joiden kautta varataan lennot, hotellit ja autot</li>
        <li>suoraan myyvien lentoyhtiöiden, rautateiden ja muiden matkapalvelujen tarjoajien varausjärjestelmät</li>
        <li>liikematkatoimistosi järjestelmät; toimisto kirjoittaa liput ja auttaa sinua matkan aikana</li>
        <li>järjestelmät, joilla yrityksesi hyväksyy, maksaa ja kirjaa matkat</li>
      </ul>
      <p align="justify">Profiilisi tietoja käytetään myös sivuston mukauttamiseen sinulle: se näyttää tavallisen lentoasemasi ensimmäisenä, ehdottaa suosimiasi palveluntarjoajia ja puhuu kieltäsi.</p>
      <h5>Analyysit ja raportit</h5>
      <p align="justify">Analysoimme palvelun käyttöä, jotta voimme löytää vikoja, suunnitella kapasiteettia ja parantaa sivustoa. Laadimme varauksista myös raportteja yrityksellesi, esimerkiksi matkojen kustannuksista ja matkustussääntöjen noudattamisesta.</p>
      <h4>2. Tietojen luovuttaminen muille</h4>
      <p align="justify">Velmora noudattaa kaikkialla Euroopan unionin tietosuojalainsäädäntöä, myös maissa, joiden oma laki vaatii vähemmän. Kaikki, jotka käsittelevät tietoja puolestamme, ovat sopimuksella sitoutuneet samaan tasoon.</p>
      <p align="justify">Asiakassopimuksemme määräävät, mitä saamme luovuttaa ja kenelle. Koostettuja tietoja, kuten kahden kaupungin välisten matkojen määrää, luovutetaan vain silloin, kun ketään ei voi tunnistaa niistä. Velmora-konsernin sisällä tietoja jaetaan siinä määrin kuin asiakkaiden raportit sitä edellyttävät.</p>
      <h5>Sivuston lähettämät viestit</h5>
      <p align="justify">Sivusto lähettää henkilötietoja kolmessa tilanteessa:</p>
      <ul>
        <li>kun varaat, muutat tai perut matkan ja kun matka tarvitsee hyväksynnän</li>
        <li>kun <b>Matkojen tuonti</b> lisää matkoihisi varauksia, jotka olet tehnyt muualla, esimerkiksi suoraan hotellista</li>
        <li>kun pyydät sivustoa lähettämään matkasuunnitelman jollekulle</li>
      </ul>
      <p align="justify">Tilanteen mukaan tiedot lähetetään näille vastaanottajille:</p>
      <ul>
        <li>sinulle itsellesi ja henkilöille, jotka järjestävät tai hyväksyvät matkasi</li>
        <li>matkapalvelujen tarjoajille ja liikematkatoimistolle, jotka toteuttavat varauksesi</li>
        <li>muille henkilöille, joiden osoitteet kirjoitat itse</li>
      </ul>
      <p align="justify">Jos yrityksesi kanssa on niin sovittu, <b>Profiilien synkronointi</b> pitää profiilisi ajan tasalla myös sivuston ulkopuolisten tietokantojen kanssa, kuten yrityksesi henkilöstöhakemiston tai liikematkatoimistosi profiilien.</p>
      <h5>Linkit muille sivustoille</h5>
      <p align="justify">Sivustolla on linkkejä muiden tahojen sivustoille, esimerkiksi lentoyhtiön lähtöselvitykseen. Velmora ei voi vaikuttaa niiden sisältöön eikä siihen, miten ne käsittelevät tietojasi, eikä vastaa niistä. Lue näiden sivustojen omat tietosuojaselosteet.</p>
      <h4>3. Tietoturva</h4>
      <p align="justify">Velmoran tietoturvalla on ISO/IEC 27001 -sertifikaatti. Se noudattaa kirjallista turvallisuuskehystä, joka määrää, kuka saa tulla rakennuksiimme ja käyttää järjestelmiämme, ja riippumattomat tarkastajat tutkivat sen joka vuosi.</p>
      <p align="justify">Tiedot salataan matkalla laitteesi, sivuston ja siihen liitettyjen järjestelmien välillä. Säilytettävät tiedot on suojattu katoamiselta ja luvattomalta käytöltä; korttien numerot säilytetään vain salattuina.</p>
      <h4>4. Oikeutesi</h4>
      <p align="justify">Sinulla on oikeus tietää, mitä henkilötietoja säilytämme sinusta, sekä saada ne oikaistuiksi ja poistetuiksi. Useimmat niistä voit milloin tahansa katsoa ja muuttaa profiilissasi. Varaustiedot, jotka meidän on lain mukaan säilytettävä, voidaan poistaa vasta säilytysajan päätyttyä.</p>
      <p align="justify">Kaikissa muissa asioissa kirjoita kohdassa 5 olevaan osoitteeseen ja liitä mukaan jäljennös asiakirjasta, joka todistaa henkilöllisyytesi, jotta kukaan muu ei saa tietojasi. Vastaamme maksutta ja kuukauden kuluessa.</p>
      <h4>5. Yhteystiedot</h4>
      <p align="justify">
        Velmora Travel Systems Ltd<br>
        Tietosuojavastaava<br>
        27 Tidewater Street<br>
        London E14 9ZZ<br>
        Yhdistynyt kuningaskunta
      </p>
      <p align="justify">
        Puhelin: +44 20 7946 0112<br>
        Faksi: +44 20 7946 0113
      </p>
      <h4>6. Selosteen muutokset</h4>
      <p align="justify">Kun tämä seloste muuttuu, uusi teksti julkaistaan täällä sivustolla. Jos muutos vaikuttaa tietojesi käyttöön, ilmoitamme siitä etukäteen yrityksellesi ja mainitsemme siitä sivuston ensimmäisellä sivulla.</p>
      <div style="padding-top: 4em;"></div>
    </div>
  </dl>
  <div style="padding-top: 4em;"></div>
{/macro}

{/Template}
