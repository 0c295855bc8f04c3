{Template {
  $classpath: "modules.kormex.templates.pages.privacyStatements.PrivacyStatementSE",
  $macrolibs: { common: "modules.kormex.templates.lib.Common" }
}}

{macro main()}
  <dl role="none" lang="sv" class="boxShadowNone backgroundWhite">
    <div class="contactSec label privacyStatementAlign">
      <div class="privacyStatement privacyLabel">Velmora Travel: integritetspolicy</div>
      <p></p>
      <p align="justify">Velmora Travel Systems Ltd ("Velmora") tillhandahåller webbplatser där företags medarbetare bokar och hanterar affärsresor. Velmora har sitt säte i London och driver webbplatserna för kunder i Europa, Amerika, Mellanöstern, Afrika och Asien.</p>
      <p align="justify">Den här policyn berättar vilka personuppgifter bokningswebbplatsen samlar in, vad de används till, vem som tar emot dem och vad du kan begära av oss.</p>
      <p align="justify">Policyn är till för din information. Den är ingen bindande garanti och skapar inget avtal mellan dig och Velmora. De bindande villkoren, även de om dataskydd, finns i avtalen mellan Velmora och dess kunder.</p>
      <p align="justify">Policyn tar upp följande ämnen:</p>
      <ol>
        <li>Vilka uppgifter som samlas in och hur de används inom Velmora</li>
        <li>Vilka andra som tar emot uppgifter</li>
        <li>Hur uppgifter skyddas</li>
        <li>Hur du kan se, rätta och radera dina uppgifter</li>
        <li>Hur du når oss</li>
      </ol>
      <p align="justify">Om du har en fråga om dina uppgifter ber vi dig att först vända dig till ditt företags reseavdelning eller till er affärsresebyrå: de vet hur webbplatsen är inställd för dig. Om de inte kan hjälpa dig är du välkommen att skriva till oss på adressen i avsnitt 5.</p>
      <h4>1. Insamling av information och användning inom Velmora</h4>
      <p align="justify">Bokningswebbplatsen drivs för företag som är kunder hos Velmora och för de affärsresebyråer som betjänar dem. Endast behöriga användare får använda den: medarbetare i dessa företag och andra personer som företagen låter resa eller ordna resor för deras räkning. Ditt företag bestämmer vem som är behörig användare.</p>
      <p align="justify">Varje behörig användare har en profil. Tack vare den slipper du skriva samma uppgifter för varje resa, och webbplatsen vet vilka av företagets reseregler som gäller för dig och vem som godkänner dina resor.</p>
      <p align="justify">För att bekräfta en bokning kräver flygbolag, järnvägar, hotell och biluthyrare vissa personuppgifter: ditt namn, dina kontaktuppgifter, ett betalningsmedel och för vissa resor uppgifterna i ditt pass eller id-kort. Uppgifterna lagras i Velmoras datacenter i Europeiska unionen. Vi får dem från dig, från den som ordnar dina resor eller från ditt företags personalregister.</p>
      <h5>Frivilliga uppgifter</h5>
      <p align="justify">Du kan lägga till uppgifter som gör dina resor bekvämare, till exempel vilka platser och måltider du föredrar, och dina medlemskap i flygbolags, hotells och biluthyrares lojalitetsprogram. Uppgifterna är frivilliga och du kan boka utan dem. Tänk på att en måltid eller en tjänst som du begär kan säga något om din hälsa eller din religion.</p>
      <p align="justify">Webbplatsen kräver aldrig personnummer eller något annat nationellt socialförsäkringsnummer, och vi råder dig att inte skriva in det i något fält.</p>
      <h5>Varför uppgifter samlas in och skickas vidare</h5>
      <p align="justify">Vi använder dina uppgifter för att utföra det du beställer på webbplatsen. För detta skickas bokningar vidare till fyra slags system:</p>
      <ul>
        <li>datorbokningssystem, genom vilka flyg, hotell och bilar bokas</li>
        <li>bokningssystemen hos flygbolag, järnvägar och andra reseleverantörer som säljer direkt</li>
        <li>systemen hos er affärsresebyrå, som utfärdar biljetter och hjälper dig under resan</li>
        <li>de system som ditt företag använder för att godkänna, betala och bokföra resor</li>
      </ul>
      <p align="justify">Uppgifter från din profil används också för att anpassa webbplatsen till dig: den visar din vanliga flygplats först, föreslår de leverantörer du föredrar och talar ditt språk.</p>
      <h5>Analyser och rapporter</h5>
      <p align="justify">Vi analyserar hur tjänsten används för att hitta fel, planera kapacitet och förbättra webbplatsen. Utifrån bokningarna tar vi också fram rapporter åt ditt företag, till exempel om vad resorna kostar och hur väl reglerna för resor följs.</p>
      <h4>2. Utlämnande till andra</h4>
      <p align="justify">Velmora tillämpar Europeiska unionens dataskyddsregler som standard överallt, även i länder vars egen lag kräver mindre. Alla som hanterar uppgifter för vår räkning är genom avtal bundna till samma standard.</p>
      <p align="justify">Våra avtal med kunderna anger vad vi får lämna ut och till vem. Sammanställda uppgifter, till exempel antalet resor mellan två städer, lämnas bara vidare när ingen kan identifieras i dem. Inom Velmora-koncernen delas uppgifter i den mån som rapporterna till kunderna kräver det.</p>
      <h5>Meddelanden från webbplatsen</h5>
      <p align="justify">Webbplatsen skickar personuppgifter vid tre tillfällen:</p>
      <ul>
        <li>när du bokar, ändrar eller avbokar en resa och när en resa behöver godkännas</li>
        <li>när <b>Reseimport</b> lägger till bokningar i dina resor som du har gjort på annat håll, till exempel direkt hos ett hotell</li>
        <li>när du ber webbplatsen att skicka en resplan till någon</li>
      </ul>
      <p align="justify">Beroende på tillfället går uppgifterna till dessa mottagare:</p>
      <ul>
        <li>dig själv och de personer som ordnar eller godkänner dina resor</li>
        <li>de reseleverantörer och den affärsresebyrå som utför din bokning</li>
        <li>andra personer vars adresser du själv skriver in</li>
      </ul>
      <p align="justify">Om det har avtalats med ditt företag håller <b>Profilsynkronisering</b> också din profil i takt med databaser utanför webbplatsen, till exempel företagets personalkatalog eller profilerna hos er affärsresebyrå.</p>
      <h5>Länkar till andra webbplatser</h5>
      <p align="justify">Webbplatsen innehåller länkar till andras webbplatser, till exempel till ett flygbolags incheckning. Velmora har inget inflytande över deras innehåll eller över hur de behandlar dina uppgifter och tar inget ansvar för dem. Läs de webbplatsernas egna integritetspolicyer.</p>
      <h4>3. Datasäkerhet</h4>
      <p align="justify">Velmoras informationssäkerhet är certifierad enligt ISO/IEC 27001. Den följer ett skriftligt säkerhetsramverk, som avgör vem som får gå in i våra byggnader och använda våra system, och oberoende revisorer granskar den varje år.</p>
      <p align="justify">Uppgifter krypteras på vägen mellan din enhet, webbplatsen och de anslutna systemen. Lagrade uppgifter är skyddade mot förlust och obehörig åtkomst; kortnummer lagras endast i krypterad form.</p>
      <h4>4. Dina rättigheter</h4>
      <p align="justify">Du har rätt att få veta vilka personuppgifter vi lagrar om dig och att få dem rättade och raderade. De flesta kan du när som helst se och ändra i din profil. Bokningsuppgifter som vi enligt lag måste bevara kan raderas först när den tiden är slut.</p>
      <p align="justify">För allt annat ber vi dig att skriva till adressen i avsnitt 5 och bifoga en kopia av en handling som visar vem du är, så att ingen annan får dina uppgifter. Vi svarar kostnadsfritt och inom en månad.</p>
      <h4>5. Kontakt</h4>
      <p align="justify">
        Velmora Travel Systems Ltd<br>
        Dataskyddsombud<br>
        27 Tidewater Street<br>
        London E14 9ZZ<br>
        Storbritannien
      </p>
      <p align="justify">
        Telefon: +44 20 7946 0112<br>
        Fax: +44 20 7946 0113
      </p>
      <h4>6. Ändringar av den här policyn</h4>
      <p align="justify">När policyn ändras visas den nya texten här på webbplatsen. Om en ändring har betydelse för hur dina uppgifter används meddelar vi ditt företag i förväg och påpekar det på webbplatsens första sida.</p>
      <div style="padding-top: 4em;"></div>
    </div>
  </dl>
  <div style="padding-top: 4em;"></div>
{/macro}

{/Template}
